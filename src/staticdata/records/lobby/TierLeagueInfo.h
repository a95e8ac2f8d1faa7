#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData::Ranking {

// When seasons change.
struct TierLeagueInfoData {
    // From 0. Times before the start count upwards too; without a period there is but one season.
    int GetSeason(Engine::DateTime time) const;
    Engine::DateTime GetSeasonEnd(Engine::DateTime time) const;

    Engine::DateTime StartTime; // of the first season
    int PeriodMins = 0;
};

struct TierLeagueGradeInfo {
    int Elo = 0; // from which it applies
    Types::ConsumeGrade Grade = Types::ConsumeGrade::Unknown;
};

// How a season ends for a range of ratings.
struct TierLeagueRewardInfo {
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    int StartElo = 0;
    int EndElo = 0;
    Types::ConsumeGrade Grade = Types::ConsumeGrade::Unknown;
    int RewardId = 0;
    int MigrateElo = 0; // with which the next season begins
};

// The leagues above the highest tier.
struct TierLeagueInfo {
    TierLeagueInfoData LeagueInfo;
    std::vector<TierLeagueGradeInfo> Grades; // lowest first
    std::vector<TierLeagueRewardInfo> Rewards;
};

}
