/*
 * Describes the tooltip card to reflection, the nested parts first and then the record that holds
 * them. The Element entries pair each list with the name of a single item.
 */
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"

#include "engine/reflect/Describe.h"

namespace Skills = Common::StaticData::Skill;

DESCRIBE_RECORD(Skills::SkillTooltipInfo::TooltipInfo, (), (SpriteName, TooltipType, Title, NumberForamt))
DESCRIBE_RECORD(Skills::SkillTooltipInfo::AbilityInfo, (),
                (MaxScore, Mp, SkillDamage, Range, Utility, CoolTime))
DESCRIBE_RECORD(Skills::SkillTooltipInfo, (Common::StaticData::IntegerKeyData),
                (MajorInfoParams, TooltipParams, CategoryType, Ability),
                Element("MajorInfoParams", "MajorInfoParam"), Element("TooltipParams", "TooltipParam"))
