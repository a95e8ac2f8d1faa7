#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "ui/buttons/UIButton.h"

namespace Engine {
class Text;
}

namespace Social {

// Beside a button and its picture: says "On" or "Off", and changes with each click.
class OnOffButton final : public Engine::Component {
public:
    enum class ButtonStyle { On, Off, UnKnown };

    Engine::Signal<> onChange; // by a click

    bool Value() const { return _style == ButtonStyle::On; }
    void SetValue(bool on) { SetStyle(on ? ButtonStyle::On : ButtonStyle::Off); }
    void SetStyle(ButtonStyle style);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(OnOffButton)

    void Flip();

    Engine::Colour _onColor = UI2::UIButton::GetUIButtonColor(UI2::UIButton::ColorType::Blue);
    Engine::Colour _offColor = UI2::UIButton::GetUIButtonColor(UI2::UIButton::ColorType::Red);
    std::string _onText = "켬"; // keys
    std::string _offText = "끔";
    Engine::Ref<Engine::Text> _text;
    ButtonStyle _style = ButtonStyle::On;
};

}
