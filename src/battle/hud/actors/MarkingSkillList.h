#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"
#include "foundation/events/battle/SkillEvents.h"

#include <vector>

namespace UI2 {
class Icon;
}

namespace Hud {

class MarkIcon;

// The row of small marks at an actor: skills that wait for an attack, buffs and debuffs.
class MarkingSkillList final : public Engine::Component {
public:
    using SkillType = Events::OnShowSkillMarkingParam::SkillType;
    struct MarkIconData {
        int Id = 0;
        int StackCount = 0;
        SkillType Skill{};
    };

    // Marks of one skill stack up in one slot. One that finds no slot is not shown.
    void AddSkill(const MarkIconData& mark);
    void RemoveSkill(int id);
    void RemoveSkillAll();
    // Hides or shows without forgetting.
    void SetActiveSkill(int id, bool active);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(MarkingSkillList)

    Engine::Ref<MarkIcon> SlotOf(int id) const;

    std::vector<Engine::Ref<MarkIcon>> _icons;
    Engine::Ref<UI2::Icon> _removeMotionIcon;
    Engine::Colour _buffColor;
    Engine::Colour _debuffColor;
};

}
