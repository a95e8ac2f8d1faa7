/*
 * Describes the league records and works out seasons from a start time and a fixed length in
 * minutes.
 */
#include "staticdata/records/lobby/TierLeagueInfo.h"

#include "engine/reflect/Describe.h"

#include <cmath>

using namespace Common::StaticData::Ranking;

DESCRIBE_RECORD(TierLeagueInfoData, (), (StartTime, PeriodMins))
DESCRIBE_RECORD(TierLeagueGradeInfo, (), (Elo, Grade))
DESCRIBE_RECORD(TierLeagueRewardInfo, (), (StartTime, EndTime, StartElo, EndElo, Grade, RewardId, MigrateElo))
DESCRIBE_RECORD(TierLeagueInfo, (), (LeagueInfo, Grades, Rewards))

namespace Common::StaticData::Ranking {

int TierLeagueInfoData::GetSeason(Engine::DateTime time) const {
    // Part minutes are dropped, and so are part seasons below: with a period of 1440, 3000 minutes
    // after the start gives 3000 / 1440 = season 2.
    const auto minutes = static_cast<int64_t>(std::abs((time - StartTime).TotalMinutes()));
    return PeriodMins == 0 ? 0 : static_cast<int>(minutes / PeriodMins);
}

Engine::DateTime TierLeagueInfoData::GetSeasonEnd(Engine::DateTime time) const {
    // Adding 1.0 makes the product a double, so a long league cannot overflow an int. Season 2 of
    // 1440 minutes ends 3 * 1440 = 4320 minutes after the start.
    return StartTime + Engine::TimeSpan::FromMinutes((GetSeason(time) + 1.0) * PeriodMins);
}

}
