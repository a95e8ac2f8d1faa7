/*
 * Fetches the clan's notices, lists them and lets a leader delete one. Show starts the request
 * behind a busy panel, OnNoticeList stores the reply in _notices, and FillCell draws rows from
 * there as the scroller asks for them. A deletion passes from AskDelete through Delete to
 * OnDeleted, and only a successful reply changes the list.
 */
#include "lobby/social/chat/notices/ClanNoticeListPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "lobby/social/chat/Abridged.h"
#include "lobby/social/chat/notices/ClanNoticeItemView.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/clan/ShowNetworkError.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(Social::ClanNoticeListPopup, (Social::AbstractPopup), (_scroller, _emptyHint), ())

namespace Social {

using Lobby::ClanNoticeModel;
using Lobby::LobbyErrors;
using UI2::Translate;

namespace {

constexpr int longestNotice = 1000;

}

void ClanNoticeListPopup::Show(Engine::Action<int> deleteCallback) {
    _deleteCallback = std::move(deleteCallback);
    _scroller->SetSource({this, &ClanNoticeListPopup::FillCell});
    _busy.Show();
    ClanHandler::Instance()->Notices().GetNoticeList({this, &ClanNoticeListPopup::OnNoticeList});
}

void ClanNoticeListPopup::OnNoticeList(const Lobby::GetNoticeListModel& reply) {
    _busy.Hide();
    if (IsClientFail(reply))
        return Close();
    // NotFound is no failure here: the popup stays open with whatever list the reply holds, and
    // with the hint if that is empty.
    if (reply.ErrorCode != LobbyErrors::Success && reply.ErrorCode != LobbyErrors::NotFound) {
        Close();
        return ShowNetworkError();
    }
    _notices = reply.NoticeList;
    // Sorted by id and not by CreatedAt, a higher id being taken as newer: 3, 9, 5 become 9, 5, 3.
    std::ranges::sort(_notices, std::greater(), &ClanNoticeModel::OidNotice);
    Refresh();
}

void ClanNoticeListPopup::Refresh() {
    _emptyHint->SetShown(_notices.empty());
    // Must match _notices before any row is filled, because at() in FillCell throws for a row past
    // the end.
    _scroller->SetCount(int(_notices.size()));
    _scroller->FillFrom(0);
}

void ClanNoticeListPopup::FillCell(Engine::SceneObject& cell, int row) {
    const ClanNoticeModel& notice = *_notices.at(size_t(row));
    // Holds the id and not the row or the reference, since _notices may be replaced or shortened
    // before the player answers.
    const Engine::Action<> askDelete(this, [this, id = notice.OidNotice] { AskDelete(id); });
    // nullptr makes an empty action, by which the item hides the button from who is not a leader.
    cell.Get<ClanNoticeItemView>()->SetData(notice, Abridged(notice.Message, longestNotice, true),
                                            MyClan::AmILeader() ? askDelete : nullptr);
}

void ClanNoticeListPopup::AskDelete(int oidNotice) {
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(Translate("UI.Social.NoticeListPopup.Delete"), {this, [=, this] { Delete(oidNotice); }},
                   UI2::UIButton::ColorType::Blue);
    box->Open(Translate("UI.SocialNoticeListPopup.Delete.Title"),
              Translate("UI.SocialNoticeListPopup.Delete.Desc"));
    box->FloatOnTop();
}

void ClanNoticeListPopup::Delete(int oidNotice) {
    ClanHandler::Instance()->Notices().DeleteNotice(
        oidNotice, {this, [=, this](const Lobby::DeleteNoticeModel& reply) { OnDeleted(oidNotice, reply); }});
}

void ClanNoticeListPopup::OnDeleted(int oidNotice, const Lobby::DeleteNoticeModel& reply) {
    if (IsClientFail(reply))
        return;
    if (reply.ErrorCode != LobbyErrors::Success)
        return ShowNetworkError();
    _deleteCallback(oidNotice);
    // Erased by id, so it does no harm if the notice has left the list meanwhile. Refresh then
    // fills the list from its first row again.
    std::erase_if(_notices, [&](const auto& notice) { return notice->OidNotice == oidNotice; });
    Refresh();
}

}
