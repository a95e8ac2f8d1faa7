#pragma once

#include "engine/ui/Slider.h"

namespace UI2::Lobby {

// A lamp with a picture for each of its two states.
class BatteryLight final : public Engine::Component {
public:
    void SetOn() { Light(true); }
    void SetOff() { Light(false); }

private:
    DESCRIBED_FIELDS(BatteryLight)

    void Light(bool on);

    Engine::Ref<Engine::Picture> On;
    Engine::Ref<Engine::Picture> Off;
};

// A slider that also tells where it was let go.
class ElixirSlider final : public Engine::Slider {
public:
    Engine::Signal<float> OnMouseUp;

    void PointerUp(const Engine::PointerEvent& pointer) override;
};

}
