/*
 * Describes the star and top-rate tables to the reflection layer. Each has its own nested Info
 * type, described before the row that holds it.
 */
#include "staticdata/records/mission/MissionStarInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(MissionStarInfo::Info, (), (StepIndex, Counts))
DESCRIBE_RECORD(MissionStarInfo, (Common::StaticData::IntegerKeyData), (Infos))
DESCRIBE_RECORD(MissionTopRateInfo::Info, (), (Count, Rate))
DESCRIBE_RECORD(MissionTopRateInfo, (Common::StaticData::IntegerKeyData), (Infos))
