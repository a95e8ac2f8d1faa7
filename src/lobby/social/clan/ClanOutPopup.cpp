/*
 * Names the member in its question and sends the kick with the typed text. It closes without
 * waiting for the answer, which reaches the profile's clan view as an OnClanKick event.
 */
#include "lobby/social/clan/ClanOutPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/service/models/PlayerModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanOutPopup, (Social::AbstractPopup), (_message, _input), (Submit))

namespace Social {

void ClanOutPopup::OnShow(const Lobby::PlayerProfileModel& member) {
    // Only the id is kept, for Submit to use later.
    _oidAccount = member.OidAccount;
    _message->SetText(UI2::Translate("UI.Social.Clan.Info.Purge.Decs", member.Nickname));
}

void ClanOutPopup::Submit() {
    ClanHandler::Instance()->Members().RequestClanKick(_oidAccount, _input->GetText());
    Close();
}

}
