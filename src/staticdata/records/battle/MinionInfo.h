#pragma once

#include "foundation/shared/Vector3.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <memory>

namespace Common::StaticData {

struct MinionEffectInfo {
    VAHeader DeadEffectPath;
};

// A creature that an action summons for a few turns.
struct MinionInfo : IntegerKeyData {
    std::string ModelPrefabPath;
    RecordPart<MinionEffectInfo> Effect = std::make_shared<MinionEffectInfo>();
    float Size = 0; // radius of the body and of its shadow
    float RotateMinValue = 0;
    float RotateMaxValue = 0;
    Logic::Vector3 HeaderOffset;
};

}
