#pragma once

#include "foundation/shared/Types.h"

#include <optional>

namespace Common::StaticData::Mission {
struct MissionInfo;
struct MissionRewardInfo;
}

// What the lists of story stages, puzzles and computer opponents all ask of a mission.
namespace UI2::Lobby::Battle::Missions {

bool IsCleared(int id);
// The tier of the player's best rating, and at least 1.
int BestTier();
// None without such a condition, or with one that is no number.
std::optional<int> TierThatOpens(const Common::StaticData::Mission::MissionInfo& mission);
// Null when it pays nothing.
const Common::StaticData::Mission::MissionRewardInfo* RewardOf(int id);
// None when no lesson opens the puzzles.
std::optional<int> PuzzleModeLesson();

// Leaves the lobby for it: as a Mission, or as an AIMatch.
void Start(int id, Common::Types::ArenaMatchType type);

}
