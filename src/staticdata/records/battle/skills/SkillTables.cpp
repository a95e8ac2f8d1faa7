/*
 * Describes the skill and buff value tables to reflection, each on top of its key table.
 */
#include "staticdata/records/battle/skills/SkillTables.h"

#include "engine/reflect/Describe.h"

namespace Skills = Common::StaticData::Skill;

DESCRIBE_RECORD(Skills::SkillTable, (Common::StaticData::SkillParamKeyTable), (MonsterValue, SummonerValue))
DESCRIBE_RECORD(Skills::BuffTable, (Common::StaticData::BuffKeyTable), (Value))
