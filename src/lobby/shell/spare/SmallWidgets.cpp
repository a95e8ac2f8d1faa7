/*
 * Shows one of a lamp's two pictures, and reports a slider's value when the pointer is released.
 */
#include "lobby/shell/spare/SmallWidgets.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::BatteryLight, (), (On, Off), (SetOn, SetOff))
DESCRIBE_COMPONENT(UI2::Lobby::ElixirSlider, (Engine::Slider), (OnMouseUp), ())

namespace UI2::Lobby {

void BatteryLight::Light(bool on) {
    Show(On, on);
    Show(Off, !on);
}

void ElixirSlider::PointerUp(const Engine::PointerEvent& pointer) {
    // The base goes first, so that Value() already reflects the release.
    Slider::PointerUp(pointer);
    OnMouseUp(Value());
}

}
