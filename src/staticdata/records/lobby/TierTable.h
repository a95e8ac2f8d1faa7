#pragma once

#include "staticdata/tables/RecordContract.h"

#include <vector>

namespace Common::StaticData::TierTable {

struct EloInfoData {
    int Level = 0;
    int Elo = 0; // at which the tier begins
};

// The tiers that a rating climbs through. The screens expect every level from 0 up, in order.
struct EloInfo {
    std::vector<EloInfoData> items;
};

struct TierInfoData {
    int Level = 0;
    int AdditionalSummonerHp = 0;
    // What a monster's death costs its summoner: one part by grade and one by size.
    int ReduceSummonerHpByLegendary = 0;
    int ReduceSummonerHpByEpic = 0;
    int ReduceSummonerHpByRare = 0;
    int ReduceSummonerHpByCommon = 0;
    int ReduceSummonerHpByLarge = 0;
    int ReduceSummonerHpByMedium = 0;
    int ReduceSummonerHpBySmall = 0;
};

struct TierAdditionalInfo {
    std::vector<TierInfoData> items;
};

// The most that matches bring in one day.
struct DailyRewardLimitInfo : IStaticData<int> {
    const int& Key() const override { return Level; }

    int Level = 0;
    int MatchElixir = 0;
    int MatchPellixCount = 0;
    int MatchWinGold = 0;
    int MatchHpElixir = 0;
};

struct MatchRewardInfo : IStaticData<int> {
    const int& Key() const override { return Level; }

    int Level = 0;
    int MinRewardWinGold = 0;
    int MaxRewardWinGold = 0;
    int RewardPellixCount = 0;
};

}
