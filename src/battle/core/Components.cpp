#include "battle/core/actors/Actor.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_core) {
    Add<Battle::Actor>();
}
