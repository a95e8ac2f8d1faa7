/*
 * A message row that adds three actions to the sender display it inherits.
 */
#pragma once

#include "lobby/mail/rows/MessageElement.h"

namespace Mailbox {

// An invitation into a clan.
class InviteElement final : public MessageElement {
protected:
    void ShowBody(const Lobby::IMailData& body) override;

private:
    DESCRIBED_FIELDS(InviteElement)

    void Accept();
    void Refuse();
    void OpenClanInfo();

    // Zero until ShowBody has met an invitation.
    int _oidClan = 0;
};

}
