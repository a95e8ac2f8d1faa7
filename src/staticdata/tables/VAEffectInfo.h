#pragma once

#include "staticdata/tables/KeyData.h"

namespace Common::StaticData {

// What an effect key shows.
struct VisualEffectInfo : StringKeyWithInfoTypeData {
    std::string Path;
};

// What an effect key sounds like.
struct AudioEffectInfo : StringKeyWithInfoTypeData {
    std::string Path;
};

}
