/*
 * Registers the component that the session looks for to reconnect.
 */
#include "battle/session/recovery/ReconnectManager.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_session) {
    Add<Net::ReconnectManager>();
}
