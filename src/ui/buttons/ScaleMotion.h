/*
 * Press and release each start a tween, to 0.85 and back to 1.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "engine/ui/PointerHandlers.h"

namespace UI2 {

// Shrinks its object while it is pressed.
class ScaleMotion final : public Engine::Component, public Engine::IPressHandler {
public:
    void PointerDown(const Engine::PointerEvent& pointer) override;
    void PointerUp(const Engine::PointerEvent& pointer) override;

protected:
    void Hidden() override;

private:
    void ScaleTo(float scale);

    // The running motion, stopped before a new one starts so that two never pull at the scale
    // together.
    Engine::Tween _tween;
    bool _isPressed = false;
};

}
