/*
 * Shows one clan's card and offers what the player may do there. Show requests the clan, but the
 * callback that it passes only closes the popup; the data arrives as the OnClanInfo event. That
 * handler stores the model, fills the card, the buttons and the member list from it, and only then
 * reveals the page. A later event for the same clan fills the page anew, and one for another clan
 * is ignored.
 */
#include "lobby/social/clan/ClanInfoView.h"

#include "collection/marks/Marks.h"
#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/util/NumberObfuscator.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/board/ClanAdEditPopup.h"
#include "lobby/social/chat/CreateClanNoticePopup.h"
#include "lobby/social/clan/ClanMemberListView.h"
#include "lobby/social/clan/ClanSettingPopup.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "services/analytics/AnalyticsMgr.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(Social::ClanInfoView, (Social::ClanInfoViewContent),
                   (_badge, _name, _tag, _memberCount, _EloPoint, _totalEloPoint, _Desc, _public, _autoAccept,
                    _region, _leagueMark, _leagueNodata, _members, _leaderButtons, _join, _out),
                   (Invite, Advertise, OpenSettings, WriteNotice, Join, AskToLeave))

namespace Social {

using Lobby::MyInfo;
using Lobby::Clan::PublicType;
using UI2::SetLabel;
using UI2::Translate;

namespace {

// The card names this limit, whatever the table's is.
constexpr int shownMemberLimit = 50;

// The tag is worked out from the clan's id. The card and the clipboard both take it from here, so
// what is copied matches what is shown.
std::string TagOf(int oidClan) {
    return Foundation::NumberObfuscator::ObfuscateInt(static_cast<uint32_t>(oidClan));
}

}

const Events::EventHandlers& ClanInfoView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanInfoView::OnClanInfo>(Events::EventAttributeType::OnClanInfo),
    };
    return handlers;
}

void ClanInfoView::Show(int oidClan) {
    ClanInfoViewContent::Show(oidClan);
    // exchange stores the new id and returns the old one. Going from clan 5 to clan 7 hides the
    // page until the data is there; showing 7 again leaves the card up while it is refreshed.
    if (std::exchange(_oidClan, oidClan) != oidClan) {
        UI2::Reveal(Owner(), false); // its buttons would act on the new clan under the old one's name
        OnLoading(true);
    }
    // Comes after _oidClan is set, because OnClanInfo compares the answer with it.
    ClanHandler::Instance()->Clans().RequestClanInfo(oidClan, {this, [this] { OnClose(); }});
}

void ClanInfoView::OnClanInfo(const Events::OnClanInfoParam& told) {
    // An answer for a clan shown earlier can arrive late and must not fill this page. The null
    // checks let ShowCard and ShowButtons use Info freely.
    if (!told.ClanInfo || !told.ClanInfo->Info || told.ClanInfo->Info->OidClan != _oidClan)
        return;
    // Set before the calls below, which read it; OpenSettings uses it later too.
    _model = told.ClanInfo;
    ShowCard();
    ShowButtons();
    _members->Init(_model->Members, _oidClan == MyClan::Id());
    UI2::Reveal(Owner(), true);
    OnLoading(false);
}

void ClanInfoView::ShowCard() {
    const Lobby::ClanModel& clan = *_model->Info;
    _badge->SetSprite(UI2::Marks::Emblem(clan.BadgeIndex));
    SetLabel(_name, clan.ClanName);
    SetLabel(_tag, Translate("UI.Social.Clan.Info.Tag") + " : " + TagOf(clan.OidClan));
    // A clan of 12 shows as 12/50.
    SetLabel(_memberCount, Foundation::FormatText("{0}/{1}", clan.MemberCount, shownMemberLimit));
    SetLabel(_totalEloPoint, clan.TrophyPoint);
    SetLabel(_EloPoint, clan.RequireElo);
    SetLabel(_Desc, clan.Descr);
    SetLabel(_public, ClanLocale::GetPublicLocale(PublicType(clan.PublicType)));
    SetLabel(_autoAccept, ClanLocale::GetAutoAcceptLocale(clan.AutoAccept));
    SetLabel(_region, ClanLocale::GetRegionLocale(clan.Location));
    // A tier without a mark gives null, and _leagueNodata then shows instead.
    const auto league = UI2::Marks::ClanLeague(Common::Types::ConsumeGrade(_model->ClanWarTier));
    UI2::ShowSprite(_leagueMark, league);
    UI2::Show(_leagueNodata, league == nullptr);
}

void ClanInfoView::ShowButtons() {
    // AmILeader speaks of the player's own clan, so without isMine a leader would get these
    // buttons on every other clan's card.
    const bool isMine = _oidClan == MyClan::Id();
    for (const auto& button : _leaderButtons)
        button->SetShown(isMine && MyClan::AmILeader());
    _out->SetShown(isMine);
    // Asks IdOnRecord and not Id, so the two may differ here. A clan that is not Public offers no
    // way to join from this page.
    _join->SetShown(MyClan::IdOnRecord() == 0 && PublicType(_model->Info->PublicType) == PublicType::Public);
}

void ClanInfoView::Invite() {
    // An id of 0 means that the player has no clan; nothing is then logged to analytics or copied.
    if (MyClan::Id() == 0)
        return Debug::LogError("ClanInfo null");
    Analytics::AnalyticsMgr::LogInviteClan(MyInfo::Instance()->Pid, MyClan::Id());
    Engine::Device().SetClipboard(TagOf(_oidClan));
    SystemMessagePopup::Add("UI.Social.Clan.Info.Invite.Copied");
}

void ClanInfoView::Advertise() {
    // The edit popup gets an action that closes this one.
    ClanAdEditPopup::Show({this, [this] { OnClose(); }});
}

void ClanInfoView::OpenSettings() {
    // _model is set by then, since the page is revealed only after OnClanInfo has stored it.
    ClanSettingPopup::Instance()->OnShow(*_model->Info);
}

void ClanInfoView::WriteNotice() {
    CreateClanNoticePopup::Instance();
}

void ClanInfoView::Join() {
    Debug::LogFormat("JoinHandler {}", _oidClan);
    // The page stays open and its buttons stay as they are until the next OnClanInfo for this
    // clan.
    ClanHandler::Instance()->Members().JoinClan(_oidClan);
}

void ClanInfoView::AskToLeave() {
    using enum UI2::UIButton::ColorType;
    const auto box = UI2::MessageBox::Instance();
    // Without an action this button leaves the clan alone; only the second one leads to Leave.
    box->AddButton(Translate("UI.Social.Clan.Info.Exit.Cancle.Button"), nullptr, Red);
    box->AddButton(Translate("UI.Social.Clan.Info.Exit.Confirm.Button"), {this, &ClanInfoView::Leave}, Blue);
    box->Open(Translate("UI.Social.Clan.Info.Exit.Title"), Translate("UI.Social.Clan.Info.Exit.Decs"));
}

void ClanInfoView::Leave() {
    ClanHandler::Instance()->Members().LeaveClan();
    // Closes at once, without waiting for the reply.
    OnClose();
}

}
