/*
 * Reads the reward ladder from the static tables and the player's progress from CompletedMissions.
 * A key in that map means completed, and its value tells whether the reward was collected.
 */
#include "lobby/eloroad/RewardRoad.h"

#include "engine/base/StableSort.h"
#include "online/player/MyInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby::RewardRoad {

std::vector<Rung> Rungs() {
    auto rungs =
        Common::StaticInfo::StaticInfoManager::Instance().GetEloAchievementMissionInfo()->MissionInfos;
    // Sorts a copy, so the shared table keeps its order.
    Engine::StableSort(rungs, std::less(), &Rung::MinEloPoint);
    return rungs;
}

bool IsCompleted(int rewardId) {
    return MyInfo::Instance()->CompletedMissions.contains(rewardId);
}

bool IsCollected(int rewardId) {
    return IsCompleted(rewardId) && MyInfo::Instance()->CompletedMissions.at(rewardId);
}

// Places count from 0: with two rungs collected and the third completed, the result is 2.
std::optional<int> NextRung() {
    for (int place = 0; const Rung& rung : Rungs()) {
        if (IsCompleted(rung.MissionRewardId) && !IsCollected(rung.MissionRewardId))
            return place;
        ++place;
    }
    return std::nullopt;
}

}
