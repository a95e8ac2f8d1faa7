/*
 * Describes the daily gift's settings to reflection, the inner record first and then the one that
 * holds it as SystemData.
 */
#include "staticdata/records/lobby/DailyFreeRewardSystemInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::MetaSystem;

DESCRIBE_RECORD(DailyFreeRewardSystemData, (),
                (MaxCompleteCount, MinEloPoint, ResetNotificationSeconds, NotificationMessage,
                 IntervalSeconds))
DESCRIBE_RECORD(DailyFreeRewardSystemInfo, (), (SystemData))
