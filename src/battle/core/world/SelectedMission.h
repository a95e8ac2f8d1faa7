#pragma once

#include <memory>

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}

namespace Battle {

// The stage that the player has chosen. None in other battles, and for a mission of the lobby.
std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> SelectedMission();

}
