#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {
class UIButton;
}

namespace Social {

// A value between two arrows. An infinite one goes round, a step for a click; any other stops at its ends,
// and runs ever faster while an arrow is held. Its template is "ui2/clan:Stepper".
class SliderButton final : public Engine::Component {
public:
    // Whoever listens writes the value's text. Without `_changeEvent` the number is shown instead.
    Engine::Signal<> onChange;

    void SetMax(int max) { _max = max; }
    int Focus() const { return _focus; }
    void SetFocus(int focus);
    void SetValue(std::string text);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SliderButton)

    void Bind(Engine::Ref<UI2::UIButton> arrow, int direction);
    void Step(int direction);
    Engine::Routine StepWhileHeld(Engine::Ref<UI2::UIButton> arrow, int direction);

    Engine::Ref<UI2::UIButton> _left;
    Engine::Ref<UI2::UIButton> _right;
    Engine::Ref<Engine::Text> _value;
    int _step = 1;
    int _max = 0;
    bool _infinity = true;
    bool _changeEvent = true;
    int _focus = 0;
};

}
