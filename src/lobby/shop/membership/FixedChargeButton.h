#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventComponent.h"
#include "lobby/shop/ShopTypes.h"

#include <optional>

namespace UI2 {
class Badge;
}

namespace UI2::Lobby::Shop {

// The lobby's button for members: it shows that today's gift waits, or how long it is until the next.
class FixedChargeButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(FixedChargeButton)

    void OpenPopup();
    void Refresh();

    Engine::Ref<Engine::Text> _nextVipTime;
    Engine::Ref<Engine::Button> _fixedChargeButton;
    Engine::Ref<Engine::SceneObject> _fixedChargeOffMode;
    Engine::Ref<Engine::SceneObject> _fixedChargeOnMode;
    Engine::Ref<Badge> _badge;

    std::optional<Engine::DateTime> _nowVipTime; // of the last refresh
};

}
