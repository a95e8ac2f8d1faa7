#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// The heads of the monsters that a skill applies to.
class SkillTooltipTargetMonster : public Engine::Component {
public:
    // Hidden for a skill that names none.
    void OnSetInfo(int skillId, int level);

private:
    DESCRIBED_FIELDS(SkillTooltipTargetMonster)

    Engine::Ref<Engine::Picture> _element;

    TemplateRows<Engine::Picture> _heads;
};

}
