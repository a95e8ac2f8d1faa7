/*
 * Describes the settings of the damage preview to reflection, all plain values.
 */
#include "staticdata/records/lobby/PreviewDamageSystemInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::MetaSystem;

DESCRIBE_RECORD(PreviewDamageSystemInfo, (), (DeadEffectAlpha, DisplaySummoner, DisplayMonster))
