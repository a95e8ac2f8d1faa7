/*
 * Writes an orb level as text: 98 stays "98", while 99 gives the player's own level.
 */
#include "online/player/GetMysticOrbInfo.h"

#include "online/player/MyInfo.h"

namespace UI2 {

std::string GetMysticOrbInfo::MysticOrbLevelStr(int level) {
    return std::to_string(level > 98 ? ::Lobby::MyInfo::Instance()->MysticOrbLevel() : level);
}

}
