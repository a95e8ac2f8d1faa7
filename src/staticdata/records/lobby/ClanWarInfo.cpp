/*
 * Describes the clan war records to reflection and finds the grade of a tier. The lookup uses the
 * same TierGrades list whose first and last rows give GetMinTier and GetMaxTier.
 */
#include "staticdata/records/lobby/ClanWarInfo.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/FindRow.h"

using namespace Common::StaticData::Clan;

DESCRIBE_RECORD(ClanWarDefaultDeckInfo, (), (MonsterId, SlotIndex))
DESCRIBE_RECORD(ClanWarTierInfo, (), (Tier, Grade))
DESCRIBE_RECORD(NextSeasonInfo, (), (PrepareTimeIntervalHours, CombatTimeIntervalHours, EndTimeIntervalHours))
DESCRIBE_RECORD(ClanWarInfo, (),
                (DeckResetIntervalSeconds, CreateRewardIntervalSeconds, RequireMemberEloPoint,
                 RequireMemberCount, MaxPrepareCubePoint, PrivateCDPExchange, PublicCDPExchange,
                 SummonerLevel, DefaultDeckInfo, TierGrades, NextSeason, MinMatchingPoint,
                 DefaultCombatCount))
DESCRIBE_RECORD(ClanWarRankRewardTrophyInfo, (), (Score, ClanCount, RankGainPoints))
DESCRIBE_RECORD(ClanWarTrophyPointInfo, (), (CombatPointRate, MaxTrophyPoint, RankRewards))

namespace Common::StaticData::Clan {

Types::ConsumeGrade ClanWarInfo::GetClanWarTierGrade(int tier) const {
    const ClanWarTierInfo* row = FindRow(TierGrades, &ClanWarTierInfo::Tier, tier);
    // A null row means the tier is not listed: with rows for tiers 1 to 3, tier 4 gives Unknown,
    // and so does any tier when the list is empty.
    return row != nullptr ? row->Grade : Types::ConsumeGrade::Unknown;
}

}
