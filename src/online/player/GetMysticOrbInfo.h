#pragma once

#include <string>

namespace UI2::GetMysticOrbInfo {

// In the tables, a level above 98 stands for the player's own.
std::string MysticOrbLevelStr(int level);

}
