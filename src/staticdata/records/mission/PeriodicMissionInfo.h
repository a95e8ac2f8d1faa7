#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/KeyData.h"

namespace Common::StaticData::Mission {

struct PeriodicMissionInfo : IntegerKeyData {
    bool IsActive = false;
    Types::PeriodMissionStartType StartType = Types::PeriodMissionStartType::Auto;
    Types::PeriodMissionType Type = Types::PeriodMissionType::Unknown;
    int RepeatCount = 0;     // completions in one period
    int Interval = 0;        // seconds between two
    int AccumulateCount = 0; // how many can pile up
    bool CanForceReset = false;
};

}
