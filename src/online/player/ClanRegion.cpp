/*
 * Gives the clan regions in the order of the picker, sorted anew at each call because their names
 * depend on the language.
 */
#include "online/player/ClanRegion.h"

#include "engine/base/AlphabeticalOrder.h"
#include "engine/base/StableSort.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace Lobby {

using Common::StaticData::RegionInfo;

std::vector<RegionInfo> ClanRegion::GetList() {
    // A copy, so sorting leaves the table's own order alone.
    std::vector<RegionInfo> regions =
        Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo()->RegionInfos;
    if (regions.empty())
        return regions;
    // A continent goes before a country whatever their names; names decide between two of a kind.
    const auto comesFirst = [](const RegionInfo& a, const RegionInfo& b) {
        return a.IsContinent != b.IsContinent ? a.IsContinent
                                              : Engine::ComesBefore(a.Locale.GetValue(), b.Locale.GetValue());
    };
    Engine::StableSort(regions | std::views::drop(1), comesFirst);
    return regions;
}

}
