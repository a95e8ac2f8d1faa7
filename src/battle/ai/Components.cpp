/*
 * Gives the battle_ai room an empty body, naming no component classes.
 */
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_ai) {}
