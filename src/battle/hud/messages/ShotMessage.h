#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeShotDragUIAngle;
struct OnShowShotDragUIParam;
}

namespace Hud {

// The hand that shows where to pull a monster.
class ShotMessage final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnShowShotDragUI(const Events::OnShowShotDragUIParam& hint);
    void OnHideShotDragUI();
    void OnChangeAngle(const Events::OnChangeShotDragUIAngle& change);
    void OnArenaResult();

    void SetVisible(bool visible);
    void TurnHand(float degrees);
};

}
