/*
 * Describes a minion and its nested effect part for reflection, the part before the record that
 * holds it.
 */
#include "staticdata/records/battle/MinionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(MinionEffectInfo, (), (DeadEffectPath))
DESCRIBE_RECORD(MinionInfo, (IntegerKeyData),
                (ModelPrefabPath, Effect, Size, RotateMinValue, RotateMaxValue, HeaderOffset))
