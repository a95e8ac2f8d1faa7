/*
 * Makes the ServerSelector available as a component of the online_servers room.
 */
#include "engine/assets/ComponentClasses.h"
#include "online/servers/ServerSelector.h"

COMPONENTS_OF_ROOM(online_servers) {
    Add<App::ServerSelector>();
}
