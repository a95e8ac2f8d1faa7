/*
 * Fills a form with the clan's present values and sends what the leader made of them. The form's
 * onCreate signal leads to Submit, and the service's answer comes back as an OnUpdateClan event.
 * After a refusal the popup stays open with the entries still in place.
 */
#include "lobby/social/clan/ClanSettingPopup.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/search/ClanInputView.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"

DESCRIBE_COMPONENT(Social::ClanSettingPopup, (Social::AbstractPopup), (_input), ())

namespace Social {

const Events::EventHandlers& ClanSettingPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanSettingPopup::OnUpdateClan>(Events::EventAttributeType::OnUpdateClan),
    };
    return handlers;
}

void ClanSettingPopup::Created() {
    WithEvents::Created();
    // Connected once at creation and not in OnShow, where each showing would add another Submit.
    _input->onCreate.Add({this, &ClanSettingPopup::Submit});
}

void ClanSettingPopup::OnShow(const Lobby::ClanModel& info) {
    _input->Init(info);
}

void ClanSettingPopup::Submit() {
    const Lobby::ClanModel clan = _input->GetInfo();
    // Just these six values are sent; nothing else in the form's model is.
    ClanHandler::Instance()->Clans().UpdateClanInfo(clan.BadgeIndex, clan.Descr, clan.RequireElo,
                                                    Lobby::Clan::PublicType(clan.PublicType), clan.Location,
                                                    clan.AutoAccept);
}

void ClanSettingPopup::OnUpdateClan(const Events::OnCreateOrUpdateClanParam& result) {
    if (result.ErrorCode == Events::OnCreateOrUpdateClanParam::ErrorType::Success)
        Close();
}

}
