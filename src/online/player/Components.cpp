/*
 * Registers UserConfig among the component classes of the online_player room.
 */
#include "engine/assets/ComponentClasses.h"
#include "online/player/UserConfig.h"

COMPONENTS_OF_ROOM(online_player) {
    Add<Lobby::UserConfig>();
}
