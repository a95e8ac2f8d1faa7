#pragma once

#include "engine/scene/Component.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class AbilityPolygon;
class Tip;

// The head of a skill's tooltip: picture, category, mana cost and the chart of its abilities.
class SkillTooltipBasicInfo final : public Engine::Component {
public:
    void OnSetInfo(const Common::StaticData::Skill::SkillTooltipInfo& record);

private:
    DESCRIBED_FIELDS(SkillTooltipBasicInfo)

    Engine::Ref<Engine::Picture> _portrait;
    Engine::Ref<Engine::Picture> _typeIcon;
    Engine::Ref<Engine::Text> _typevalueText;
    Engine::Ref<Engine::Text> _usingCostText;
    // These may be absent.
    Engine::Ref<Tip> _usingCostTip;
    Engine::Ref<AbilityPolygon> _abilityPolygon;
};

}
