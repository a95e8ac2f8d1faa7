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

// A part that a record leaves out reads as one in which nothing is set.
template <class Part>
const Part& OrEmpty(const std::shared_ptr<Part>& part) {
    static const Part empty;
    return part != nullptr ? *part : empty;
}

}
