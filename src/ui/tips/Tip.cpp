/*
 * Opens a message from a button and folds it away when the message reports that it was hidden. The
 * button is disabled while the message is open, and OpenMessage is told of both changes.
 */
#include "ui/tips/Tip.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Text.h"
#include "ui/tips/TouchClose.h"

DESCRIBE_COMPONENT(UI2::Tip, (), (_button, _message, _messageText, OpenMessage), (OnSetMessage))

namespace UI2 {

using namespace Engine;

void Tip::Started() {
    _message->Owner().Transform.SetLocalScale(0);
    _button->Clicked.Add({this, &Tip::Open});
    _message->OnHide.Add({this, &Tip::Closed});
}

void Tip::OnSetMessage(std::string text) {
    _messageText->SetText(std::move(text));
    Layout::Now(&_message->Owner());
}

void Tip::FrameStep() {
    if (!Input::IsPointerHeld())
        _isClosingTouchHeld = false;
}

void Tip::Open() {
    // The touch that closed the message may also click the button, which Closed has just enabled;
    // without this the message could open again.
    if (_isClosingTouchHeld)
        return;
    _message->Owner().SetShown(true);
    _button->SetEnabled(false);
    OpenMessage(true);
    StartRoutine(Unfold());
}

Routine Tip::Unfold() {
    co_yield Seconds{0.01f};
    Layout::Now(&_message->Owner());
    Tween::Scale(_message, 1, 0.08f).SetEase(Ease::InOutBack);
}

void Tip::Closed() {
    _isClosingTouchHeld = true;
    // A pending Unfold or a running tween would otherwise scale the closed message up again.
    StopRoutines();
    Tween::StopAll(_message);
    _button->SetEnabled(true);
    _message->Owner().Transform.SetLocalScale(0);
    OpenMessage(false);
}

}
