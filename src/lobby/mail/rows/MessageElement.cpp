/*
 * Words two kinds of clan mail, a kick and a refused request to join, and shows the clan and the
 * person behind them, using a ShowSender that derived rows can call for bodies of their own.
 */
#include "lobby/mail/rows/MessageElement.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Mailbox::MessageElement, (Mailbox::MailElement), (_emblem, _clan, _name), ())

namespace Mailbox {

using UI2::Translate;

void MessageElement::ShowBody(const Lobby::IMailData& body) {
    if (const auto* kick = dynamic_cast<const Lobby::KickedOut*>(&body)) {
        SetTitle(Translate("Mail.KickedOut.Title"));
        // The reason is shown as the mail carries it, not looked up as a text key; an empty one
        // hides the body text.
        SetBody(kick->Reason);
        ShowSender(kick->ClanName, kick->Nickname, kick->BadgeIndex);
    } else if (const auto* refusal = dynamic_cast<const Lobby::RefuseJoinClan*>(&body)) {
        SetTitle(Translate("UI.MainMenu.MailBox.RefuseRequest"));
        SetBody(Translate("UI.MainMenu.MailBox.RefuseRequest.Decs"));
        ShowSender(refusal->ClanName, refusal->Nickname, refusal->BadgeIndex);
    }
}

void MessageElement::ShowSender(const std::string& clanName, const std::string& nickname, int badgeIndex) {
    _emblem->SetSprite(UI2::Marks::Emblem(badgeIndex));
    _clan->SetText(clanName);
    _name->SetText(nickname);
}

}
