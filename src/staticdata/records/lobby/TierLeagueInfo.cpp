#include "staticdata/records/lobby/TierLeagueInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Ranking;

DESCRIBE_RECORD(TierLeagueInfoData, (), (StartTime, PeriodMins))
DESCRIBE_RECORD(TierLeagueGradeInfo, (), (Elo, Grade))
DESCRIBE_RECORD(TierLeagueRewardInfo, (), (StartTime, EndTime, StartElo, EndElo, Grade, RewardId, MigrateElo))
DESCRIBE_RECORD(TierLeagueInfo, (), (LeagueInfo, Grades, Rewards))
