#pragma once

#include "engine/base/DateTime.h"

#include <vector>

namespace Common::StaticData {

struct ClanChallengeInfo {
    struct ChallengeInfoData {
        bool Enable = true;
        Engine::DateTime SeasonStartTime; // of the first
        int ActiveDay = 0;                // how many days of a season count
        int SeasonInterval = 7;           // days from start to start
    };
    struct RewardInfo {
        int BeginElixirAmountRange = 0;
        int EndElixirAmountRange = 0;
        int RewardId = 0;
    };

    // From 1; 0 while the challenge is switched off.
    int GetSeasonNumber(Engine::DateTime now) const;
    bool IsActiveSeason(Engine::DateTime now) const;

    ChallengeInfoData ChallengeInfo;
    std::vector<RewardInfo> Rewards;
};

}
