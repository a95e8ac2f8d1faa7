#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData::Clan {

struct ClanWarDefaultDeckInfo {
    int MonsterId = 0;
    int SlotIndex = 0;
};

struct ClanWarTierInfo {
    int Tier = 0;
    Types::ConsumeGrade Grade = Types::ConsumeGrade::Unknown;
};

struct NextSeasonInfo {
    int PrepareTimeIntervalHours = 0;
    int CombatTimeIntervalHours = 0;
    int EndTimeIntervalHours = 0;
};

struct ClanWarInfo {
    // Unknown for a tier that is not listed.
    Types::ConsumeGrade GetClanWarTierGrade(int tier) const;
    int GetMinTier() const { return TierGrades.empty() ? 0 : TierGrades.front().Tier; }
    int GetMaxTier() const { return TierGrades.empty() ? 0 : TierGrades.back().Tier; }

    int DeckResetIntervalSeconds = 0;
    int CreateRewardIntervalSeconds = 0; // from a season's end until its rewards are there
    int RequireMemberEloPoint = 0;
    int RequireMemberCount = 0;
    int MaxPrepareCubePoint = 0;
    // The deck points that a member gets for each point of their own and for each of the clan's.
    int PrivateCDPExchange = 2;
    int PublicCDPExchange = 3;
    int SummonerLevel = 0;
    std::vector<ClanWarDefaultDeckInfo> DefaultDeckInfo;
    std::vector<ClanWarTierInfo> TierGrades; // lowest first
    NextSeasonInfo NextSeason;
    int MinMatchingPoint = 0;
    int DefaultCombatCount = 0;
};

struct ClanWarRankRewardTrophyInfo {
    int Score = 0;
    int ClanCount = 0;
    std::vector<int> RankGainPoints; // the winner's first
};

struct ClanWarTrophyPointInfo {
    float CombatPointRate = 0;
    int MaxTrophyPoint = 0;
    std::vector<ClanWarRankRewardTrophyInfo> RankRewards;
};

}
