#pragma once

#include "engine/math/Colour.h"
#include "foundation/events/EventComponent.h"

namespace Engine {
class Animator;
class FadeGroup;
class Graphic;
class Text;
}

namespace Events {
struct OnChangeTurnRemainTimeParam;
}

namespace Hud {

// The seconds that the player has left for the shot; red in the last ten.
class ShotRemainTimer final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ShotRemainTimer)

    void OnStartChangeTurnAnim();
    void OnShowRemainShotTimer();
    void OnChangeTurnRemainTime(const Events::OnChangeTurnRemainTimeParam& time);

    void ShowWhileItRuns();

    Engine::Ref<Engine::Graphic> title;
    Engine::Ref<Engine::Text> count;
    Engine::Ref<Engine::Animator> animator;
    Engine::Colour whiteColor = Engine::Colour::White;
    Engine::Colour redColor = Engine::Colour::White;
    Engine::Ref<Engine::FadeGroup> _canvasGroup;
    bool _isAnnounced = false; // the turn's banner has gone
};

}
