#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(lobby_expedition) {}
