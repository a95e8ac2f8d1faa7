#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

class MonsterTooltipDetailParams;
class Tip;

// The first rows of a skill's details, which no level changes: cost, cooldown, when and on whom it is cast.
class SkillTooltipDetailBasicInfo final : public Engine::Component {
public:
    void OnSetInfo(int skillId);

private:
    DESCRIBED_FIELDS(SkillTooltipDetailBasicInfo)

    Engine::Ref<MonsterTooltipDetailParams> _usingCost;
    Engine::Ref<MonsterTooltipDetailParams> _cooltime;
    Engine::Ref<MonsterTooltipDetailParams> _castType;
    Engine::Ref<MonsterTooltipDetailParams> _castTarget;
    Engine::Ref<Tip> _usingCostTip;
    Engine::Ref<Tip> _cooltimeTip;
    Engine::Ref<Tip> _castTypeTip;
};

}
