/*
 * Adds the actor to the component classes of the battle room.
 */
#include "battle/Actor.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle) {
    Add<Battle::Actor>();
}
