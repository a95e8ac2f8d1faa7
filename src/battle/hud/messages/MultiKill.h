#pragma once

#include "engine/tween/Tween.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class FadeGroup;
class Text;
}

namespace Events {
struct OnChangeTurnParam;
}

namespace Hud {

// Cheers a shot of the player's that has felled several.
class MultiKill final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(MultiKill)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnDead();
    void OnHaveDoneAllDamage();

    Engine::Ref<Engine::Text> _textField;
    Engine::Ref<Engine::FadeGroup> _parent;

    int _deadCount = 0;
    bool _counts = false; // this turn is one to cheer
    Engine::Tween _motion;
};

}
