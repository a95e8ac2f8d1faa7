/*
 * Shows a bubble sized to its message and keeps an optional button hidden meanwhile. Started hooks
 * Dismissed to the TouchClose on the same object, so a touch first brings the button back and then
 * raises OnHide for the owner.
 */
#include "ui/tips/TipMessage.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/tips/TouchClose.h"

DESCRIBE_COMPONENT(UI2::TipMessage, (), (_messageBubble, _textFeild, _button, _bottomPadding, OnHide),
                   (OnShow))

namespace UI2 {

void TipMessage::Started() {
    Owner().GetOrAdd<TouchClose>()->OnHide.Add({this, &TipMessage::Dismissed});
}

void TipMessage::OnShow(std::string message) {
    Owner().SetShown(true);
    if (_textFeild && !message.empty())
        _textFeild->SetText(std::move(message));
    if (_button)
        _button->Owner().SetShown(false);
    // Measured after SetText, so that the height fits the new message and not the one before.
    if (_messageBubble && _textFeild)
        _messageBubble->Transform.SetHeight(_textFeild->PreferredHeight() + _bottomPadding);
}

void TipMessage::Dismissed() {
    if (_button)
        _button->Owner().SetShown(true);
    OnHide();
}

void TipMessage::Release() {
    OnHide.Clear();
    if (_button)
        _button->Clicked.Clear();
    _button = nullptr;
    _messageBubble = nullptr;
    _textFeild = nullptr;
}

}
