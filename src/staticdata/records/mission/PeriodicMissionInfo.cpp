/*
 * Describes the periodic mission record, which takes its key from the base record IntegerKeyData.
 */
#include "staticdata/records/mission/PeriodicMissionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(PeriodicMissionInfo, (Common::StaticData::IntegerKeyData),
                (IsActive, StartType, Type, RepeatCount, Interval, AccumulateCount, CanForceReset))
