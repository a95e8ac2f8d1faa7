#include "engine/assets/ComponentClasses.h"
#include "online/requests/LobbyHandler.h"

COMPONENTS_OF_ROOM(online_requests) {
    Add<Lobby::LobbyHandler>();
}
