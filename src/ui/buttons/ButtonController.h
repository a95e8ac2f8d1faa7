#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace UI2 {

// Tells a tap on its object from a long and from a hard press.
class ButtonController : public Engine::Component, public Engine::IPressHandler {
public:
    static constexpr float longTouchTimer = 0.5f;

    Engine::Signal<> OnButtonDown;  // in every frame, until the release or the long touch
    Engine::Signal<> OnForceTouch;  // once a press
    Engine::Signal<> OnLongTouch;   // nothing follows it
    Engine::Signal<> OnButtonClick; // released in time, without dragging
    Engine::Signal<> OnButtonUp;    // right after the click

    // For a list that takes the touch over.
    void CancelDown();

    void PointerDown(const Engine::PointerEvent& pointer) override;
    void PointerUp(const Engine::PointerEvent& pointer) override;

protected:
    void FrameStep() override;
    void Hidden() override { CancelDown(); } // the release would never reach it

private:
    bool _isDown = false;
    bool _forceTouchProcessed = false;
    float _longTouchCurrentTime = 0;
    int _touchId = 0;
};

}
