/*
 * Describes the hit freeze for reflection, the enum's names as well as the record's members.
 */
#include "staticdata/records/battle/HitFreezeInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_ENUM(HitFreezeInfo::FreezeType, (BOTH, ATTACKER, DEFENDER))
DESCRIBE_RECORD(HitFreezeInfo, (),
                (FreezingType, Duration, FreezeSpeed, IsEffectFreeze, IsScaleFreeze, ApplyVelocity))
