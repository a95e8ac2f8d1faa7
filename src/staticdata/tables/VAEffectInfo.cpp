/*
 * Describes both effect records to the reflection layer: their keyed base and the field each adds.
 */
#include "staticdata/tables/VAEffectInfo.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Common::StaticData::VisualEffectInfo, (Common::StaticData::StringKeyWithInfoTypeData), (Path))
DESCRIBE_RECORD(Common::StaticData::AudioEffectInfo, (Common::StaticData::StringKeyWithInfoTypeData), (Path))
