#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/records/battle/SummonerHitInfo.h"

#include <vector>

namespace Common::StaticData {

struct DropPellixProbabilityInfo {
    Types::MonsterGrade Grade = Types::MonsterGrade::Common;
    double Probability = 0;
};

struct DropElixirRateInfo {
    int RemainHpPercent = 0; // of the opponent's summoner
    float ElixirRate = 0;
};

// What a match brings in every tier alike.
struct MatchRewardFixedInfo {
    std::vector<DropPellixProbabilityInfo> DropPellixProbability;
    std::vector<DropElixirRateInfo> DropElixirRate;
    SummonerHitInfo SummonerHit;
};

}
