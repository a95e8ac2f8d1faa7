/*
 * Registers the component classes of the mail box: its button, its popup and the rows for its
 * letters. A new row class belongs in this list too.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/mail/MailButton.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "lobby/mail/rows/CsElement.h"
#include "lobby/mail/rows/InviteElement.h"
#include "lobby/mail/rows/MessageElement.h"
#include "lobby/mail/rows/SeasonRewardElements.h"

COMPONENTS_OF_ROOM(lobby_mail) {
    using namespace Mailbox;

    Add<MailButton>();
    Add<MessageBoxPopup>();

    Add<CsElement>();
    Add<InviteElement>();
    Add<MessageElement>();
    Add<ClanWarRewardElement>();
    Add<GroupLeagueRewardElement>();
}
