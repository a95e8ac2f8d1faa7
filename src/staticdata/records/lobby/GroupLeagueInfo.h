#pragma once

#include "engine/base/DateTime.h"

#include <vector>

namespace Common::StaticData::GroupLeague {

struct GroupLeagueInfoData {
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    int64_t CalculateRewardSeconds = 0;
    int MinTierLeagueTier = 0; // locked below it
};

// The tier in which a newcomer with this rating starts.
struct GroupLeagueStartInfo {
    int Elo = 0;
    int Tier = 0;
};

struct GroupLeagueTierInfo {
    int Tier = 0;
    int PromotionCount = 0;
    int DemotionCount = 0;
    int64_t PeriodSeconds = 0;
    int BonusId = 0;
    int MaxMemberCount = 0;
};

// Small groups of players who rise and fall by the points of a period.
struct GroupLeagueInfo {
    // Null for a tier that is not listed.
    const GroupLeagueTierInfo* GetGroupLeagueTierInfoByTier(int tier) const;

    GroupLeagueInfoData LeagueInfo;
    std::vector<GroupLeagueStartInfo> StartInfos;
    std::vector<GroupLeagueTierInfo> TierInfos;
};

struct GroupLeaguePointInfo {
    int Tier = 0;      // the player's, as GetTierWithLeague counts; not the group's
    int64_t Point = 0; // for a win
};

struct GroupLeagueMatchResultInfo {
    // Null for a tier that is not listed.
    const GroupLeaguePointInfo* GetPointInfoByTier(int tier) const;

    std::vector<GroupLeaguePointInfo> PointInfos;
};

}
