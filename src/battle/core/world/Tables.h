#pragma once

#include "staticdata/tables/Parameters.h"

// The game data, as a battle reads it.
namespace Battle {

using Common::StaticInfo::Parameters;

inline const Common::StaticInfo::StaticInfoManager& Tables() {
    return Common::StaticInfo::StaticInfoManager::Instance();
}

}
