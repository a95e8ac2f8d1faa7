/*
 * Steps a number between 0 and `_max` by two arrows and tells whoever listens. Created binds each
 * arrow to a direction, Step works out the next number, and SetFocus keeps it and announces it. An
 * owner that listens to onChange reads Focus and writes the text back with SetValue.
 */
#include "lobby/social/widgets/SliderButton.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::SliderButton, (), (_left, _right, _value, _step, _max, _infinity, _changeEvent),
                   ())

namespace Social {

using namespace Engine;

void SliderButton::Created() {
    Bind(_left, -1);
    Bind(_right, 1);
}

void SliderButton::Bind(Ref<UI2::UIButton> arrow, int direction) {
    if (_infinity) {
        arrow->Clicked.Add({this, [this, direction] { Step(direction); }});
        return;
    }
    arrow->OnButtonDown.Add({this, [this, arrow, direction] {
                                 // A second press ends the routine of the first, so that two never
                                 // step at once.
                                 StopRoutines();
                                 StartRoutine(StepWhileHeld(arrow, direction));
                             }});
}

Routine SliderButton::StepWhileHeld(Ref<UI2::UIButton> arrow, int direction) {
    // The wait shrinks from 500 by 50 down to 100, then by 10 down to 10, where it stays. The
    // first step comes at once, even for a short tap.
    int milliseconds = 500;
    do {
        Step(direction);
        co_yield Seconds(static_cast<float>(milliseconds) / 1000);
        milliseconds = std::max(milliseconds - (milliseconds > 100 ? 50 : 10), 10);
    } while (arrow->IsPressed());
}

void SliderButton::Step(int direction) {
    // Summed in 64 bits, so that a focus near the largest int does not overflow. With a maximum of
    // 4, a step right from 4 gives 5: an infinite one goes to 0, any other stays at 4.
    const int64_t next = int64_t{_focus} + direction * _step;
    if (next < 0)
        SetFocus(_infinity ? _max : 0);
    else if (next > _max)
        SetFocus(_infinity ? 0 : _max);
    else
        SetFocus(static_cast<int>(next));
}

void SliderButton::SetFocus(int focus) {
    // Kept before the signal, so that a listener already reads the new number. It is not held to
    // the range here; Step does that.
    _focus = focus;
    if (_changeEvent)
        onChange();
    else
        UI2::SetLabel(_value, focus);
}

void SliderButton::SetValue(std::string text) {
    _value->SetText(std::move(text));
}

}
