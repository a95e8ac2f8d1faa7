/*
 * Keeps a dot in step with the times of the last received and last viewed mail and news, and opens
 * the mail box when pressed. Created and Destroyed go through the same list of signals, so what is
 * added is also removed.
 */
#include "lobby/mail/MailButton.h"

#include "engine/reflect/Describe.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "online/player/LobbyModel.h"

#include <array>

DESCRIBE_COMPONENT(Mailbox::MailButton, (), (_noticeNew), (Open))

namespace Mailbox {

using Lobby::LobbyModel;

namespace {

std::array<Engine::Signal<>*, 4> ChangesOfTheTimes() {
    LobbyModel& times = LobbyModel::Instance();
    return {&times.OnChangeLastViewMail, &times.OnChangeLastViewNews, &times.OnChangeLastMailReceive,
            &times.OnChangeLastNewsReceive};
}

}

void MailButton::Created() {
    for (Engine::Signal<>* changed : ChangesOfTheTimes())
        changed->Add({this, &MailButton::RefreshDot});
}

void MailButton::Destroyed() {
    for (Engine::Signal<>* changed : ChangesOfTheTimes())
        changed->Remove({this, &MailButton::RefreshDot});
}

// The dot isn't worked out from the signal that fired; the model is asked afresh, so one handler
// serves all four.
void MailButton::RefreshDot() {
    _noticeNew->SetShown(LobbyModel::Instance().HasNewMessage());
}

void MailButton::Open() {
    MessageBoxPopup::Instance()->Show();
}

}
