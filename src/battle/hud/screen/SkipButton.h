#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Events {
struct OnArenaResultUIParam;
}

namespace Hud {

// Leaves, skips or retries a scripted stage, as far as the stage allows.
class SkipButton final : public Events::EventComponent {
public:
    // The bits of a stage's skip type.
    enum Way { Skip = 1, Exit = 2, Retry = 4 };
    static int WaysOutOfStage();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(SkipButton)

    void OnArenaMatchResult();
    void OnArenaResultUI(const Events::OnArenaResultUIParam& result);

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Text> _text;
    Engine::Ref<Engine::Picture> _retryIcon;
};

}
