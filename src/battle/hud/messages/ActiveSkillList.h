#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"

#include <vector>

namespace Engine {
class Animator;
}

namespace Events {
struct OnSkillActiveParam;
}

namespace UI2 {
class Icon;
}

namespace Hud {

// Pops up the icons of the skills that a shot carries, one after another.
class ActiveSkillList final : public Events::EventComponent {
public:
    void OnShow(const std::vector<int>& skillIds, bool isMyTeam);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ActiveSkillList)

    void OnSkillActive(const Events::OnSkillActiveParam& shot);

    Engine::Routine PopUp(Engine::Ref<Engine::Animator> icon, glm::vec2 times);

    std::vector<Engine::Ref<UI2::Icon>> _skills; // each hides itself at the end of its animation
    // For a shot with so many skills: the seconds until each icon shows, and then until it goes.
    std::vector<glm::vec2> _showHideTime_Count1;
    std::vector<glm::vec2> _showHideTime_Count2;
    std::vector<glm::vec2> _showHideTime_Count3;
    std::vector<glm::vec2> _showHideTime_Count4;
    std::vector<glm::vec2> _showHideTime_Count5;
    std::vector<glm::vec2> _showHideTime_Count6;

    bool _isMyTeam = false;
};

}
