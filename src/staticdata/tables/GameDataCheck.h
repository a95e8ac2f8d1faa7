#pragma once

#include "engine/assets/Mistakes.h"

#include <set>
#include <string>

namespace Common::StaticInfo {

// The mistakes in the tables and texts of a source folder. The game's readers pass over names that they do
// not know, as newer content may bring some, and so over every slip of the pen. `assets` holds static_data.
std::set<Engine::Mistake> CheckGameData(const std::string& assets);

}
