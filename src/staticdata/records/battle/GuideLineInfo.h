#pragma once

#include "staticdata/tables/KeyData.h"

namespace Common::StaticData {

// How much of its way a monster shows while it is aimed.
struct GuideLineInfo : IntegerKeyData {
    float ReflectLength = 0; // after a rebound
    int MaxBoundCount = 0;
    bool CanUseMiracleVision = true; // a skill may lengthen it
};

}
