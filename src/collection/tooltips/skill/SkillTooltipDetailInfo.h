/*
 * Declares the block of a skill's detailed numbers. OnSetInfo chooses the skill and OnResetInfo
 * changes the level for the skill already chosen, so it has to come second.
 */
#pragma once

#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "engine/scene/Component.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace UI2 {

class MonsterTooltipDetailParams;
class SkillTooltipTargetMonster;

// What a skill does, a row for each of its numbers, and the monsters that it applies to.
class SkillTooltipDetailInfo final : public Engine::Component {
public:
    void OnSetInfo(int skillId, int level, const Common::StaticData::Skill::SkillTooltipInfo& record,
                   bool showsNextValue);
    void OnResetInfo(int level);

private:
    DESCRIBED_FIELDS(SkillTooltipDetailInfo)

    Engine::Ref<Engine::Text> _title;
    // The template from which the rows in _elements are made.
    Engine::Ref<MonsterTooltipDetailParams> _element;
    Engine::Ref<SkillTooltipTargetMonster> _skillTooltipTargetMonster;

    TemplateRows<MonsterTooltipDetailParams> _elements;
    // Fixes which rows there are and their order.
    SkillTooltipParamInfo::Entries _infos;
    int _id = 0;
    // While false, no row shows a next value, whatever the level.
    bool _isShowNextValue = false;
};

}
