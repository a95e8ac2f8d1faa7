/*
 * Describes a wall's kind, placement and model to the reflection layer.
 */
#include "staticdata/records/battle/WallInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(WallInfo, (), (Type, Position, HalfExtents, ModelPath))
