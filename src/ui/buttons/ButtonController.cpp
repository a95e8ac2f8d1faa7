/*
 * Follows one press from PointerDown through FrameStep to PointerUp. _isDown is the shared state:
 * whoever clears it first, be it the long touch, the release or CancelDown, ends the press for the
 * others.
 */
#include "ui/buttons/ButtonController.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Input.h"
#include "ui/buttons/ForceTouch.h"

#include <utility>

DESCRIBE_COMPONENT(UI2::ButtonController, (),
                   (OnButtonClick, OnLongTouch, OnForceTouch, OnButtonUp, OnButtonDown), (CancelDown))

namespace UI2 {

void ButtonController::CancelDown() {
    _isDown = false;
    _forceTouchProcessed = false;
}

void ButtonController::PointerDown(const Engine::PointerEvent& pointer) {
    _isDown = true;
    _touchId = pointer.PointerId;
    _longTouchCurrentTime = longTouchTimer + Engine::Input::HeldSeconds(); // they passed before it
}

void ButtonController::FrameStep() {
    if (!_isDown)
        return;
    if (!_forceTouchProcessed && IsForceTouched(_touchId)) {
        // A hard press is reported once but does not end the press, so a long touch or a click can
        // still follow.
        _forceTouchProcessed = true;
        OnForceTouch();
    }
    _longTouchCurrentTime -= Engine::Input::HeldSeconds();
    if (_longTouchCurrentTime > 0)
        return OnButtonDown();
    // Cleared before the signal, so the release that comes later finds no press and makes no
    // click.
    _isDown = false;
    OnLongTouch();
}

void ButtonController::PointerUp(const Engine::PointerEvent& pointer) {
    _forceTouchProcessed = false;
    // The exchange comes first, so a dragged or cancelled release ends the press as well.
    if (!std::exchange(_isDown, false) || pointer.IsDragging || pointer.IsCancelled)
        return;
    OnButtonClick();
    OnButtonUp();
}

}
