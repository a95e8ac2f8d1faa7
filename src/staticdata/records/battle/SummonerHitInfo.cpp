/*
 * Describes SummonerHitInfo, with its one list, to the reflection layer.
 */
#include "staticdata/records/battle/SummonerHitInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(SummonerHitInfo, (), (RemainHpPercents))
