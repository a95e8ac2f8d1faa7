/*
 * Declares the feedback popup, whose two ways out differ: Submit sends the text, whereas Close
 * raises OnCanceled.
 */
#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/ClosablePopup.h"

namespace Engine {
class Text;
class TextField;
}

namespace UI2::Lobby {

// The player writes to the makers.
class FeedbackPopup final : public ClosablePopup {
public:
    Engine::Signal<> OnCanceled;

    void Submit();
    // Without sending.
    void Close() override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(FeedbackPopup)

    void Count(const std::string& text);

    Engine::Ref<Engine::TextField> _inputField;
    // Shows the count as "12/500", renewed at each change of the input.
    Engine::Ref<Engine::Text> _limitText;
};

}
