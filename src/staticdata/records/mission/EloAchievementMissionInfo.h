#pragma once

#include <vector>

namespace Common::StaticData::Mission {

// The reward road: what a player gets for first reaching a rating.
struct EloAchievementMissionInfo {
    struct MissionInfo {
        int MinEloPoint = 0;
        int MissionRewardId = 0;
    };

    std::vector<MissionInfo> MissionInfos;
};

}
