/*
 * Opens and closes a bubble from its button, and closes it on a press elsewhere. OnShow toggles it
 * on the button's click, while FrameStep watches for a held pointer as long as the bubble is
 * shown.
 */
#include "ui/tips/InfoMessage.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

DESCRIBE_COMPONENT(UI2::InfoMessage, (), (_messageBubble, _textField, _button, _url, _linkButton),
                   (OnShow, OnSetMessage))

namespace UI2 {

using namespace Engine;

void InfoMessage::Started() {
    if (_button)
        _button->Clicked.Add({this, &InfoMessage::OnShow});
}

void InfoMessage::OnShow() {
    if (!_messageBubble)
        return;
    _messageBubble->Transform.SetLocalScale(0);
    _messageBubble->SetShown(!_messageBubble->IsShown());
    Tween::Scale(_messageBubble, 1, 0.08f).SetEase(Ease::OutExpo);
}

void InfoMessage::OnSetMessage(std::string text) {
    constexpr float padding = 60;
    _textField->SetText(std::move(text));
    // The text must be set first, as its height is measured here: 100 gives a bubble of 160.
    if (_messageBubble)
        _messageBubble->Transform.SetHeight(_textField->PreferredHeight() + padding);
}

void InfoMessage::FrameStep() {
    if (!_messageBubble || !_messageBubble->IsShown() || !_button || !Input::IsPointerHeld())
        return;
    const SceneObject* pressed = Pointers::Selected().Get();
    // Hiding it here too would make the click's toggle open it again.
    if (pressed == &_button->Owner())
        return; // its click closes the bubble
    if (_linkButton && pressed == &_linkButton->Owner())
        Device().OpenInBrowser(Common::Localizing::Instance().GetValue(_url));
    // Also ends the check for the next frames, so that one held press opens the page once.
    _messageBubble->SetShown(false);
}

}
