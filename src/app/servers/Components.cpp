#include "app/servers/ServerSelector.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(app_servers) {
    Add<App::ServerSelector>();
}
