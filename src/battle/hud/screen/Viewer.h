#pragma once

#include "foundation/shared/Types.h"

#include <memory>
#include <optional>
#include <string>

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
}

namespace Lobby {
struct UserModel;
}

namespace UI2::UIStaticInfo {

// The team that the lower or the upper side of the battle screen shows.
Common::Types::TeamType InitTeam(bool isPlayerSide);

}

namespace Hud::Viewer {

// Who looks at the battle, and at what kind of battle.

// The side at the lower edge, in blue: the player's own, or the one from which a replay is watched.
Common::Types::TeamType BottomTeam();
Common::Types::TeamType MyTeam();

Common::Types::ArenaMatchType MatchType();
bool IsAgainstComputer(); // an AI match or a mission
bool IsPlayerMatch();     // of the kinds in which stars are won
bool HasMaxGold();

// None in a match between players.
std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> SelectedMission();
Common::Types::ArenaMissionType SelectedMissionType();
// The opponent's name, in a mission that is a match against the computer.
std::optional<std::string> ComputerNickname();

// None unless a recording is watched.
const Lobby::UserModel* ReplayUser(Common::Types::TeamType team);

}
