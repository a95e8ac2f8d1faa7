#include "online/player/ClanRegion.h"

#include "engine/base/AlphabeticalOrder.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Lobby {

using Common::StaticData::RegionInfo;

std::vector<RegionInfo> ClanRegion::GetList() {
    std::vector<RegionInfo> regions =
        Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo()->RegionInfos;
    if (regions.empty())
        return regions;
    std::ranges::sort(regions.begin() + 1, regions.end(), [](const RegionInfo& a, const RegionInfo& b) {
        return a.IsContinent != b.IsContinent ? a.IsContinent
                                              : Engine::ComesBefore(a.Locale.GetValue(), b.Locale.GetValue());
    });
    return regions;
}

}
