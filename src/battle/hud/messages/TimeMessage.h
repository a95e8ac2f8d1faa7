#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
}

namespace Events {
struct OnChangeTurnRemainTimeParam;
struct OnTurnTimeOverParam;
}

namespace Hud {

// The last seconds of a turn and its time-out, on a screen whose banners do not show them.
class TimeMessage final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(TimeMessage)

    void OnChangeTurnRemainTime(const Events::OnChangeTurnRemainTimeParam& time);
    void OnTurnTimeOver(const Events::OnTurnTimeOverParam& over);

    Engine::Ref<Engine::SceneObject> _timeOver;
    Engine::Ref<Engine::Picture> _numberImage;
    Engine::Ref<Engine::SceneObject> _background;

    int _remainSecond = 0; // as shown last
};

}
