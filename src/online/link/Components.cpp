/*
 * Has no component classes to add for online_link.
 */
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(online_link) {}
