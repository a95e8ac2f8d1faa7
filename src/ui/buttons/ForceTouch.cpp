/*
 * Compares the pressure of one pointer with a limit 0.3 below the screen's maximum: where that is
 * 1, pressing counts as hard from 0.7.
 */
#include "ui/buttons/ForceTouch.h"

#include "engine/ui/Input.h"

#include <algorithm>

namespace UI2 {

bool IsForceTouched(int touchId) {
    using namespace Engine::Input;
    const float hardPressure = MaximumPressure() - 0.3f;
    return HasPressure() && std::ranges::any_of(Touches(), [&](const Touch& touch) {
               return touch.Pointer == touchId && touch.Pressure >= hardPressure;
           });
}

}
