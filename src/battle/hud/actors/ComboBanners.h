#pragma once

#include "foundation/events/EventComponent.h"

#include <array>

namespace Events {
struct OnComboActionActivateParam;
}

namespace Hud {

// Counts a turn's combos, and shows the number over each monster that joins in. Beside the
// InGameHeaderManager, since a banner floats on a header.
class ComboBanners final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    void OnComboActionActivate(const Events::OnComboActionActivateParam& combo);
    void OnChangeTurn();

    void Park(size_t index);

    std::array<Engine::Ref<Engine::SceneObject>, 5> _combo;
    size_t _comboCount = 0;
};

}
