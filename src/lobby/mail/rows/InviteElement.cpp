/*
 * Shows a clan's invitation and answers it: ShowBody keeps the clan's id for OpenClanInfo, while
 * Accept and Refuse name the invitation by the mail's id, which the base class stores before it
 * calls ShowBody.
 */
#include "lobby/mail/rows/InviteElement.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MemberRequests.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Mailbox::InviteElement, (Mailbox::MessageElement), (), (Accept, Refuse, OpenClanInfo))

namespace Mailbox {

using Social::ClanHandler;

void InviteElement::ShowBody(const Lobby::IMailData& body) {
    const auto* invitation = dynamic_cast<const Lobby::InviteToTarget*>(&body);
    if (invitation == nullptr)
        return;
    _oidClan = invitation->OidClan;
    SetTitle(UI2::Translate("Mail.Invite.Title"));
    SetBody(UI2::Translate("Mail.Invite.Message"));
    ShowSender(invitation->ClanName, invitation->HostNickname, invitation->BadgeIndex);
}

void InviteElement::Accept() {
    ClanHandler::Instance()->Members().AcceptInviteClan(OidMail());
    // Accepting closes the whole popup around the row, whereas refusing hides just this row and
    // leaves the other mails open.
    Owner().GetFromParents<UI2::ClosablePopup>()->Close();
}

void InviteElement::Refuse() {
    ClanHandler::Instance()->Members().RefuseInviteClan(OidMail());
    Owner().SetShown(false);
}

void InviteElement::OpenClanInfo() {
    Social::ClanInfoPopup::Instance()->OnShow(_oidClan);
}

}
