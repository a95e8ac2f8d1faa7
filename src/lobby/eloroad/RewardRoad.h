#pragma once

#include "staticdata/records/mission/EloAchievementMissionInfo.h"

#include <optional>

// The rewards for the best rating that a player has had. The service completes a rung; the player collects
// them, from the bottom up.
namespace Lobby::RewardRoad {

using Rung = Common::StaticData::Mission::EloAchievementMissionInfo::MissionInfo;

// The lowest first.
std::vector<Rung> Rungs();
bool IsCompleted(int rewardId);
bool IsCollected(int rewardId);
// The place in Rungs of the one that can be collected now.
std::optional<int> NextRung();

}
