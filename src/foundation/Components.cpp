/*
 * Registers AnimationEventReceiver among the component classes of the foundation room.
 */
#include "engine/assets/ComponentClasses.h"
#include "foundation/util/AnimationEventReceiver.h"

COMPONENTS_OF_ROOM(foundation) {
    Add<Foundation::AnimationEventReceiver>();
}
