/*
 * Describes the buff record for reflection, with its string key as base and a name for the entries
 * of each of its two lists.
 */
#include "staticdata/records/battle/BuffInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(BuffInfo, (StringKeyData),
                (IsEndToDie, FixedLevel, MaxStackCount, AliveTurn, IsDebuff, EffectPathList,
                 FirstNormalHitEffectPath, FirstNormalHitFreezeInfo, FirstNormalHitCameraShakeId, TypeList),
                Element("EffectPathList", "EffectPath"), Element("TypeList", "StatusType"))
