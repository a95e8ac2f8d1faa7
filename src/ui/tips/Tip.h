#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

class TouchClose;

// A button that opens a bubble with an explanation; the next touch closes it.
class Tip final : public Engine::Component {
public:
    Engine::Signal<bool> OpenMessage; // whether the bubble is open now

    void OnSetMessage(std::string text);

protected:
    void Started() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(Tip)

    void Open();
    Engine::Routine Unfold();
    void Closed();

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<TouchClose> _message; // the bubble
    Engine::Ref<Engine::Text> _messageText;
    bool _isClosingTouchHeld = false; // on the button, its release would open the bubble again
};

}
