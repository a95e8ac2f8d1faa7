/*
 * Show resets the popup and asks for the advertisement; OnDetail fills it and picks the buttons
 * that suit the player. Deleting goes from AskToDelete through a question box to Delete, and
 * OnDeleted tells the opener only after success. The advertisement's id is known from the start,
 * but the clan's id only from the reply, and joining or opening the clan's info depends on it.
 */
#include "lobby/social/board/ClanAdDetailPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/board/ClanAdDetailPopupView.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/clan/ShowNetworkError.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Social::ClanAdDetailPopup, (Social::AbstractPopup),
                   (_content, _view, _title, _description, _buttons, _deleteButton, _joinButton),
                   (Join, OpenClanInfo, AskToDelete))

namespace Social {

using Lobby::LobbyErrors;
using UI2::Translate;

void ClanAdDetailPopup::Show(int64_t oidAd, Engine::Action<> onDelete) {
    const auto popup = Instance();
    popup->_oidAd = oidAd;
    popup->_onDeleteCallback = std::move(onDelete);
    // Hidden before the request goes out, so that content from an earlier use is neither seen nor
    // pressed during the wait.
    popup->_content->SetShown(false);
    popup->_buttons->SetShown(false);
    ClanHandler::Instance()->Ads().GetDetail(oidAd, {popup.Get(), &ClanAdDetailPopup::OnDetail});
}

void ClanAdDetailPopup::OnDetail(const Lobby::GetDetailResponseModel& reply) {
    // This comes before the checks, so the content appears after a failure too, while the buttons
    // stay hidden.
    _content->SetShown(true);
    OnShowAnimation();
    if (IsClientFail(reply))
        return;
    // A success without a clan is treated as a failure, because everything below reads the clan.
    if (reply.ErrorCode != LobbyErrors::Success || !reply.ClanInfo)
        return ShowNetworkError();
    _oidClan = reply.ClanInfo->OidClan;
    _view->SetData(*reply.ClanInfo);
    _title->SetText(reply.Title);
    _description->SetText(reply.Desc);
    _buttons->SetShown(true);
    // MyClan::Id() is 0 for a player without a clan. The leader of clan 7 may delete an
    // advertisement of clan 7 but sees no join button, and a plain member of any clan sees
    // neither.
    _deleteButton->SetShown(_oidClan == MyClan::Id() && MyClan::AmILeader());
    _joinButton->SetShown(MyClan::Id() == 0);
}

void ClanAdDetailPopup::Join() {
    ClanHandler::Instance()->Members().JoinClan(_oidClan);
}

void ClanAdDetailPopup::OpenClanInfo() {
    ClanInfoPopup::Instance()->OnShow(_oidClan);
}

void ClanAdDetailPopup::AskToDelete() {
    const auto box = UI2::MessageBox::Instance();
    box->Open(Translate("UI.ClanAd.Edit.Delete.Popup.Title"), Translate("UI.ClanAd.Edit.Delete.Popup.Desc"));
    box->AddButton(Translate("UI.ClanAd.Edit.Delete.Popup.Button"), {this, &ClanAdDetailPopup::Delete},
                   UI2::UIButton::ColorType::Blue);
    box->FloatOnTop();
}

void ClanAdDetailPopup::Delete() {
    ClanHandler::Instance()->Ads().DeleteAd(_oidAd, {this, &ClanAdDetailPopup::OnDeleted});
}

void ClanAdDetailPopup::OnDeleted(const Lobby::DeleteAdResponseModel& reply) {
    if (IsClientFail(reply))
        return;
    if (reply.ErrorCode != LobbyErrors::Success)
        return ShowNetworkError();
    // The board passes its Refresh here, so its page is fetched anew only once the service has
    // confirmed the deletion.
    _onDeleteCallback();
    Close();
}

}
