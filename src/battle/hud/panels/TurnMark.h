#pragma once

#include "battle/hud/screen/SideComponent.h"

namespace Events {
struct OnChangeTurnParam;
}

namespace Hud {

// Lights up a side's panel for as long as its turn lasts.
class TurnMark final : public SideComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TurnMark)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnArenaResult();

    Engine::Ref<Engine::SceneObject> _mark;
};

}
