#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class FadeGroup;
}

namespace Events {
struct OnSurrenderParam;
}

namespace Hud {

// Says that the opponent has given up, until the result comes.
class SurrenderMessage final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SurrenderMessage)

    void OnEnemySurrender(const Events::OnSurrenderParam& surrender);
    void OnArenaResultUI();

    Engine::Ref<Engine::FadeGroup> _canvasGroup;
};

}
