#include "lobby/social/widgets/OnOffButton.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::OnOffButton, (), (_onColor, _offColor, _onText, _offText, _text), ())

namespace Social {

void OnOffButton::Created() {
    Get<Engine::Button>()->Clicked.Add({this, &OnOffButton::Flip});
    SetStyle(_style);
}

void OnOffButton::SetStyle(ButtonStyle style) {
    _style = style;
    if (style == ButtonStyle::UnKnown)
        return;
    UI2::Tint(Get<Engine::Picture>(), Value() ? _onColor : _offColor);
    UI2::SetLabel(_text, UI2::Translate(Value() ? _onText : _offText));
}

void OnOffButton::Flip() {
    if (_style != ButtonStyle::UnKnown)
        SetValue(!Value());
    onChange();
}

}
