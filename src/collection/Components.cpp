#include "collection/rewards/ResultRewardElement.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(collection) {
    Add<UI2::ResultRewardElement>();
}
