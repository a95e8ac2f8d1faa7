#pragma once

#include "collection/tooltips/skill/SkillTooltipParamInfo.h"
#include "engine/scene/Component.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2 {

class TooltipElement;

// The numbers that stand first on a skill's tooltip. One that is 0 gets no row.
class SkillTooltipMajorInfoParam final : public Engine::Component {
public:
    void OnSetInfo(const Common::StaticData::Skill::SkillTooltipInfo& record, int level, bool showsNextLevel);
    void OnResetInfo(int level);

private:
    DESCRIBED_FIELDS(SkillTooltipMajorInfoParam)

    Engine::Ref<TooltipElement> _element;

    TemplateRows<TooltipElement> _elements;
    SkillTooltipParamInfo::Entries _infos;
    int _id = 0;
    bool _isShowNextLevel = false;
};

}
