/*
 * Describes ShakeInfo, a record found by its string key, for reflection.
 */
#include "staticdata/records/battle/ShakeInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(ShakeInfo, (StringKeyData),
                (Duration, FadeInTime, FadeOutTime, Scale, Delay, Speed, PositionInfluence,
                 RotationInfluence))
