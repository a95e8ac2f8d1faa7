/*
 * Registers the lobby and clan request handlers as components of the engine.
 */
#include "engine/assets/ComponentClasses.h"
#include "online/requests/LobbyHandler.h"
#include "online/requests/clan/ClanHandler.h"

COMPONENTS_OF_ROOM(online_requests) {
    Add<Lobby::LobbyHandler>();
    Add<Social::ClanHandler>();
}
