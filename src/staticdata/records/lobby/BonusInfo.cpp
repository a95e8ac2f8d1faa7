/*
 * Describes both bonus records to reflection; BonusSystemInfo has no key base.
 */
#include "staticdata/records/lobby/BonusInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Bonus;

DESCRIBE_RECORD(BonusInfo, (Common::StaticData::IntegerKeyData), (BonusType, Value))
DESCRIBE_RECORD(BonusSystemInfo, (), (StartTime, EndTime))
