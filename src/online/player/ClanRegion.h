#pragma once

#include "staticdata/records/lobby/ClanInfo.h"

namespace Lobby::ClanRegion {

// As a player picks from them: the table's first, which stands for everywhere, then the continents, then the
// countries, each by their names in the language of the moment.
std::vector<Common::StaticData::RegionInfo> GetList();

}
