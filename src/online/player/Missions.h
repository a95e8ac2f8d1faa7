#pragma once

#include "foundation/shared/Types.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Common::StaticData::Mission {
struct ArenaMissionInfo;
struct MissionInfo;
struct MissionRewardInfo;
}

// What the lists of story stages, puzzles and computer opponents all ask of a mission, and the way into one.
namespace Lobby::Missions {

bool IsCleared(int id);
// None for 0, for a mission of the lobby and for one that the tables lack.
std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> StageOf(int id);
// What belongs to a tier up to this one is open: that of the player's best rating, and at least 1.
int OpenTier();
// None without such a condition, or with one that is no number.
std::optional<int> TierThatOpens(const Common::StaticData::Mission::MissionInfo& mission);
// A player may enter it and has not cleared it yet.
bool IsWaiting(const Common::StaticData::Mission::MissionInfo& puzzle);
// Null when it pays nothing.
const Common::StaticData::Mission::MissionRewardInfo* RewardOf(int id);
// Those that some tier opens, in the order of their table.
std::vector<const Common::StaticData::Mission::ArenaMissionInfo*> Puzzles();
// None when no lesson opens the puzzles.
std::optional<int> PuzzleModeLesson();
// In the settings: the most stars that the player has had in a story stage.
std::string StarsKey(int id);

// Leaves for its arena: as a Mission, or as an AIMatch.
void Start(int id, Common::Types::ArenaMatchType type);

}
