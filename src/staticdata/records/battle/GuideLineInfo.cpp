/*
 * Describes GuideLineInfo, a record with an integer key, for reflection.
 */
#include "staticdata/records/battle/GuideLineInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(GuideLineInfo, (IntegerKeyData), (ReflectLength, MaxBoundCount, CanUseMiracleVision))
