/*
 * Describes the advertisement reward to reflection, with its integer key as base.
 */
#include "staticdata/records/lobby/AdsRewardInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(AdsRewardInfo, (IntegerKeyData), (MinGold, MaxGold, Jewel, RefillInterval, AccumulateCount))
