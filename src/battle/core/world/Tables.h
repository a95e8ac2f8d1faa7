#pragma once

#include "staticdata/tables/MonoStaticInfoManager.h"

// The game data, as a battle reads it.
namespace Battle {

inline const Common::StaticInfo::StaticInfoManager& Tables() {
    return Common::StaticInfo::StaticInfoManager::Instance();
}
inline const Common::StaticInfo::MonoStaticInfoManager& MonoTables() {
    return Common::StaticInfo::MonoStaticInfoManager::Instance();
}

}
