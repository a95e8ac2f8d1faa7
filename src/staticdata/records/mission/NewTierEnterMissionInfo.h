#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData {

struct TierLeageEnterMission {
    Types::ConsumeGrade Grade = Types::ConsumeGrade::Unknown;
    int MissionRewardId = 0;
};

struct MysticOrbLevelEnterMission {
    int Level = 0;
    int MissionRewardId = 0;
};

// The rewards for entering a league or reaching an orb level for the first time.
struct NewTierEnterMissionInfo {
    std::vector<TierLeageEnterMission> TierLeageEnterMissions;
    std::vector<MysticOrbLevelEnterMission> MysticOrbLevelEnterMissions;
};

}
