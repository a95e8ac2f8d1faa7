/*
 * Describes the group league records to reflection and looks up rows by tier. Both lookups tell
 * FindRow which field to compare and return a pointer into the record's own list, so it holds only
 * while that list stays unchanged.
 */
#include "staticdata/records/lobby/GroupLeagueInfo.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"

using namespace Common::StaticData::GroupLeague;

DESCRIBE_RECORD(GroupLeagueInfoData, (), (StartTime, EndTime, CalculateRewardSeconds, MinTierLeagueTier))
DESCRIBE_RECORD(GroupLeagueStartInfo, (), (Elo, Tier))
DESCRIBE_RECORD(GroupLeagueTierInfo, (),
                (Tier, PromotionCount, DemotionCount, PeriodSeconds, BonusId, MaxMemberCount))
DESCRIBE_RECORD(GroupLeagueInfo, (), (LeagueInfo, StartInfos, TierInfos))
DESCRIBE_RECORD(GroupLeaguePointInfo, (), (Tier, Point))
DESCRIBE_RECORD(GroupLeagueMatchResultInfo, (), (PointInfos))

namespace Common::StaticData::GroupLeague {

const GroupLeagueTierInfo* GroupLeagueInfo::GetGroupLeagueTierInfoByTier(int tier) const {
    return FindRow(TierInfos, &GroupLeagueTierInfo::Tier, tier);
}

// Takes the player's tier, not the group tier that GetGroupLeagueTierInfoByTier takes; both are
// plain ints, so a mix-up compiles.
const GroupLeaguePointInfo* GroupLeagueMatchResultInfo::GetPointInfoByTier(int tier) const {
    return FindRow(PointInfos, &GroupLeaguePointInfo::Tier, tier);
}

}
