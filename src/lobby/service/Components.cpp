/*
 * Registers Lobby::UserConfig as a component of the lobby_service room.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/service/UserConfig.h"

COMPONENTS_OF_ROOM(lobby_service) {
    Add<Lobby::UserConfig>();
}
