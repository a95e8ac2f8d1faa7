/*
 * Gathers the fixed settings for clans: limits and costs, the badges and regions on offer, and the
 * separate settings of the advertisement board.
 */
#pragma once

#include "staticdata/locale/LocaleType.h"

#include <string>
#include <vector>

namespace Common::StaticData {

struct BadgeInfo {
    int Index = 0;
    std::string ImagePath;
};

struct RegionInfo {
    std::string Code;
    bool IsContinent = false;
    LocaleType Locale; // its name
};

struct ClanInfo {
    int NameLength = 0;
    int DescLength = 0;
    int CreateGoldCost = 0;
    int SubMasterMemberCount = 0;
    int MaxMemberCount = 0;
    int MaxTrophyPoint = 0;
    // Held by value, so a pointer to an entry lasts only until the list changes.
    std::vector<BadgeInfo> BadgeInfos;
    std::vector<RegionInfo> RegionInfos;
};

namespace ClanAd {
// The board on which clans look for members.
struct ClanAdSystemInfo {
    int PageItemCount = 0;
    int TitleLimit = 0;
    int DescLimit = 0;
    int DefaultNeedJewel = 0;
};
}

}
