#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Control.h"

namespace Engine {

// Pressed and released without dragging, it is clicked. A listener may destroy its own button.
class Button : public Control, public IClickHandler {
public:
    Signal<> Clicked;

    // As if a player had done it; nothing when it cannot be used.
    void Click();

    void PointerClicked(const PointerEvent& pointer) override { Click(); }

private:
    DESCRIBED_FIELDS(Button)
};

}
