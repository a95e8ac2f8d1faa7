/*
 * Holds what the chat elements have in common: it keeps the row, writes sender and time, and
 * leaves the rest to Fill.
 */
#include "lobby/social/chat/elements/AbstractChatElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::AbstractChatElement, (), (_senderNickName, _time), (OpenProfile))

namespace Social {

void AbstractChatElement::OnSetData(const ChatInfo& info) {
    // Stored first, because ResetTime reads it, now and at each later renewal, and so does
    // OpenProfile.
    _info = info;
    UI2::SetLabel(_senderNickName, info.Sender);
    ResetTime();
    Fill();
}

void AbstractChatElement::ResetTime() {
    // An element may do without a time label.
    if (_time)
        _time->SetText(_info.TimeText());
}

void AbstractChatElement::OpenProfile() {
    Debug::LogFormat("{} : {}", _info.Sender, _info.SenderId);
    ProfilePopup::Instance()->Show(_info.SenderId);
}

}
