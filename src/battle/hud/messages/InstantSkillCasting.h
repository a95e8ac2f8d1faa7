#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}

namespace Events {
struct OnChangeTurnParam;
struct OnToggleSkillResultParam;
}

namespace Hud {

// Tells the player to pick a target while an instant skill waits for one.
class InstantSkillCasting final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(InstantSkillCasting)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnInstantSkillActive();

    Engine::Ref<Engine::SceneObject> animObject;
    Engine::Ref<Engine::Text> messageText;

    bool _isMyTurn = false;
};

}
