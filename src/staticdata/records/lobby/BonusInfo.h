/*
 * Keeps bonuses, each a kind with a value under an integer key, apart from the unkeyed time span
 * for them.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"
#include "staticdata/tables/KeyData.h"

namespace Common::StaticData::Bonus {

struct BonusInfo : IntegerKeyData {
    Types::BonusType BonusType = Types::BonusType::None;
    float Value = 0;
};

// When bonuses apply.
struct BonusSystemInfo {
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
};

}
