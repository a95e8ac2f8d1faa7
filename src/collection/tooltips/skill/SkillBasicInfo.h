#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace UI2 {

class SkillTooltipCastTypeTip;
class SkillTooltipTargetMonster;
class TooltipElement;

// A skill in one panel, for layouts without room for a whole page: its fixed facts, its numbers with those of
// the next level, the monsters that it applies to, and what it does. The panel is as high as these are.
class SkillBasicInfo final : public Engine::Component {
public:
    void OnSetToolTip(int skillId, int level);
    // The numbers alone.
    void OnResetData(int level);
    void OnShowNextData(bool isUpgradable);

private:
    DESCRIBED_FIELDS(SkillBasicInfo)

    Engine::Ref<TooltipElement> _tooltipElement;
    Engine::Ref<SkillTooltipTargetMonster> _applyMonster;
    // These may be absent.
    Engine::Ref<TooltipElement> _coolTimeTurn;
    Engine::Ref<TooltipElement> _usingMana;
    Engine::Ref<TooltipElement> _kind;
    Engine::Ref<TooltipElement> _target;
    Engine::Ref<Engine::Text> _descField;
    Engine::Ref<SkillTooltipCastTypeTip> _skillTooltipCastTypTip;

    TemplateRows<TooltipElement> _elementList;
    int _skillId = 0;
};

}
