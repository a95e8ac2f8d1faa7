/*
 * Runs the Social tab: it keeps the list of pages, shows one at a time and reacts to events about
 * menus, clans and notices. Choices of a page go through Select, which works the page's toggle,
 * and end in ChangeTabTo, which swaps the views. Whether the player has a clan decides which tabs
 * are visible, so the handlers call OnSetTab before they select. The chosen index outlives a
 * closed tab, and ActivatePage starts that page once the place opens.
 */
#include "lobby/social/SocialManager.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/social/AbstractClanView.h"
#include "lobby/social/ClanApplyGuidPopup.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/board/ClanAdBoardPopup.h"
#include "lobby/social/board/ClanAdDetailPopup.h"
#include "lobby/social/chat/ClanChatView.h"
#include "lobby/social/chat/CreateClanNoticePopup.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/war/deck/ClanWarDeckPopController.h"
#include "lobby/social/war/ranks/ClanWarRankPopup.h"
#include "lobby/social/war/season/ClanWarApplyPopup.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/player/Places.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "ui/Widgets.h"
#include "ui/popups/OpenPopups.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_RECORD(Social::SocialManager::Page, (), (Tab, View, Background))
DESCRIBE_COMPONENT(Social::SocialManager, (), (_background, _pages, _clanChatView), ())

namespace Social {

using namespace Engine;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
using Lobby::MyInfo;
using UI2::Lobby::SceneName;
using FormError = Events::OnCreateOrUpdateClanParam::ErrorType;

namespace {

constexpr auto formRefusedKey = "UI.Social.Tab.NoMember.Create.Fail.Decs";

// IsOpen is asked first because reading Instance can itself bring a popup up. The fold does this
// for each type in the order given.
template <class... Popups>
void CloseIfOpen() {
    ((Popups::IsOpen() ? Popups::Instance()->Close() : void()), ...);
}

// What a former member would press there is refused.
void ClosePopupsOfTheClan() {
    for (const Ref<AbstractPopup>& popup : UI2::OpenPopups::Of<AbstractPopup>())
        if (popup && popup->IsOfTheClan())
            popup->Close();
    CloseIfOpen<ClanWarApplyPopup, ClanWarRankPopup>();
    ClanWarDeckPopController::Hide();
}

}

const Events::EventHandlers& SocialManager::GetEventHandlers() const {
    using Events::Handler;
    // Built at the first call and then reused. Leaving and being thrown out share one handler, and
    // AtEachChange adds ActivatePage for changes of the open places.
    static const auto handlers = Lobby::Places::AtEachChange<&SocialManager::ActivatePage>({
        Handler<&SocialManager::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&SocialManager::OnMoveMenu>(EventAttributeType::OnMoveMenu),
        Handler<&SocialManager::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Handler<&SocialManager::OnClanInfo>(EventAttributeType::OnClanInfo),
        Handler<&SocialManager::OnJoinedClan>(EventAttributeType::OnJoinedClan),
        Handler<&SocialManager::LeaveClan>(EventAttributeType::OnLeaveClan),
        Handler<&SocialManager::LeaveClan>(EventAttributeType::OnKickedOutFromClan),
        Handler<&SocialManager::OnCreateClanResult>(EventAttributeType::OnCreateClan),
        Handler<&SocialManager::OnUpdateClan>(EventAttributeType::OnUpdateClan),
        Handler<&SocialManager::OnJoinClanResult>(EventAttributeType::OnJoinClan),
        Handler<&SocialManager::OnAcceptInvite>(EventAttributeType::OnAcceptInvite),
        Handler<&SocialManager::OnCreateNotice>(EventAttributeType::OnCreateNotice),
    });
    return handlers;
}

void SocialManager::Created() {
    WithEvents::Created();
    // The lambda copies the index, as the loop variable is gone when a tab is pressed. Switching
    // off is ignored, since ChangeTabTo already deactivates the other pages.
    for (int index = 0; index < std::ssize(_pages); ++index)
        if (const Ref<Toggle> tab = _pages[static_cast<size_t>(index)].Tab)
            tab->Changed.Add({this, [this, index](bool on) {
                                  if (on)
                                      ChangeTabTo(index);
                              }});
}

void SocialManager::Destroyed() {
    WithEvents::Destroyed();
    for (const auto& view : Views())
        view->Release();
    ClanWarDeckPopController::Hide();
}

std::vector<Ref<AbstractClanView>> SocialManager::Views() const {
    std::vector<Ref<AbstractClanView>> views;
    for (const Page& page : _pages)
        if (page.View)
            views.push_back(page.View);
    return views;
}

// The views are initialised before one is selected. The tab starts as for a player without a clan;
// OnClanInfo changes it when the clan's information arrives.
void SocialManager::OnInitPlayerInfo() {
    for (const auto& view : Views())
        view->Init();
    OnSetTab(true);
    Select(SearchPage);
}

void SocialManager::Select(int index) {
    const Ref<Toggle> tab =
        index >= 0 && index < std::ssize(_pages) ? _pages[static_cast<size_t>(index)].Tab : nullptr;
    // A toggle that is already on has no change to report, so the page is set directly. An index
    // outside the list, such as -1, or a page without a tab does nothing.
    if (tab && tab->IsOn())
        ChangeTabTo(index);
    else if (tab)
        tab->SetOn(true);
}

void SocialManager::ChangeTabTo(int index) {
    // Kept even if Active refuses below because the place is still closed; ActivatePage reads it
    // later.
    _selected = index;
    const Page& chosen = _pages[static_cast<size_t>(index)];
    Tween::Colour(_background, chosen.Background, 0.3f);
    // The other pages stop before the chosen one starts. Choosing the current page again does not
    // restart it, as its flag is still set. The chosen page must have a View.
    for (const auto& view : Views()) {
        UI2::Reveal(view->Owner(), view == chosen.View);
        if (view != chosen.View)
            view->Deactive();
    }
    chosen.View->Active();
    // Sent last, so that listeners find the pages already changed.
    Events::OnChangeClanTabParam change;
    change.TabIndex = index;
    Events::Send(EventAttributeType::OnChangeClanTab, &change);
}

// Create stands against chat and war: one side is shown, the other hidden. The search tab stays in
// both cases and only changes its place among its siblings. The page constants index _pages, so
// the order of the described list must match them.
void SocialManager::OnSetTab(bool noClan) {
    UI2::Show(_pages[CreatePage].Tab, noClan);
    UI2::Show(_pages[ChatPage].Tab, !noClan);
    UI2::Show(_pages[WarPage].Tab, !noClan);
    if (noClan)
        _pages[SearchPage].Tab->Owner().MoveToBack();
    else
        _pages[SearchPage].Tab->Owner().MoveToFront();
}

void SocialManager::OnMoveMenu(const Events::OnMoveMenuParam& move) {
    if (move.SceneName == SceneName::Social)
        Select(move.SubPageIndex);
}

void SocialManager::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    if (change.SceneName != SceneName::Social || !MyInfo::Instance()->Playerinfo)
        return;
    AskForMemberRanks();
    // A leader may have let the player in, or out while the chat was away.
    if (MyClan::IdOnRecord() == 0 || !ParleyChatManager::IsConnected())
        ClanHandler::Instance()->Clans().RequestMyClanInfo();
    const auto& war = Lobby::MyClanWarInfo::Instance();
    // With Direct set, the page is left as it is, and the deck is shown if the war is in its
    // preparation or combat time. Otherwise the page is chosen here: advertisements without a
    // clan, the war page if it has a view and a war is possible, else the chat.
    if (change.Direct && (war.IsInPrepareTime() || war.IsInCombatTime()))
        ClanWarDeckPopController::Show();
    if (change.Direct)
        return;
    if (MyClan::IdOnRecord() == 0)
        Select(AdPage);
    else
        Select(_pages[WarPage].View && war.IsCanClanWar() ? WarPage : ChatPage);
}

// The chat decorates the best of the war.
void SocialManager::AskForMemberRanks() {
    const auto& war = Lobby::MyClanWarInfo::Instance();
    const bool isRunning = war.IsSeasonRunning();
    // While a season runs, the current two tables count, otherwise the previous two; one empty
    // table is enough to ask. For example, stars present but an empty rank in a running season
    // lead to ClanWarMemberRank(false). As nothing notes the request, tables that stay empty are
    // asked for again at the next visit.
    const bool isMissing = isRunning ? war.MembersCollectAllStars.empty() || war.MembersPublicCdpRank.empty()
                                     : war.PrevSeasonMembersCollectAllStars.empty() ||
                                           war.PrevSeasonMembersPublicCdpRank.empty();
    if (const auto handler = ClanHandler::Instance(); handler && isMissing)
        handler->War().ClanWarMemberRank(!isRunning);
}

// The chosen one waits for the lesson that opens the tab.
void SocialManager::ActivatePage() {
    // Harmless to repeat, as Active returns at once for a page that is running.
    if (_selected != NoPage)
        _pages[static_cast<size_t>(_selected)].View->Active();
}

void SocialManager::OnClanInfo(const Events::OnClanInfoParam& told) {
    // The exchange stores the new information and yields the old, so the same object twice in a
    // row is handled once. Missing information stops before the exchange and leaves the stored one
    // alone.
    if (!told.ClanInfo || !told.ClanInfo->Info || std::exchange(_clanInfo, told.ClanInfo) == told.ClanInfo)
        return;
    // The event also carries other clans' information. That is stored too, so the player's own
    // counts as new again afterwards.
    if (_clanInfo->Info->OidClan != MyClan::Id())
        return;
    CloseIfOpen<ClanApplyGuidPopup>();
    OnSetTab(false);
    // The create tab has just been hidden, so its page cannot stay. A player on another page is
    // not moved.
    if (_selected == CreatePage)
        Select(ChatPage);
    _clanChatView->OnClanInfo();
    AskForTheChatsNews();
}

void SocialManager::AskForTheChatsNews() {
    const auto onNotice = [this](const Lobby::GetLastNoticeModel& reply) {
        if (IsAnswered(reply))
            _clanChatView->OnGetLastNotice(reply.LastNotice);
    };
    const auto onRequests = [this](const Lobby::GetRequestJoinListModel& reply) {
        if (IsAnswered(reply))
            _clanChatView->OnRequestJoinList(static_cast<int>(reply.RequestList.size()));
    };
    ClanHandler::Instance()->Notices().GetLastNotice({this, onNotice});
    // Only a leader asks for the list. For others the count is set to 0, which clears one left
    // from an earlier rank.
    if (MyClan::AmILeader())
        ClanHandler::Instance()->Members().GetRequestJoinList({this, onRequests});
    else
        _clanChatView->OnRequestJoinList(0);
}

// From whichever popup the player joined, the new clan's chat comes into view.
void SocialManager::OnJoinedClan() {
    CloseIfOpen<ClanInfoPopup, ClanAdDetailPopup, ClanAdBoardPopup>();
    OnSetTab(false);
    Select(ChatPage);
    SystemMessagePopup::Add("UI.Social.Clan.Info.Join.Message");
    MyClan::NoteAsTold(MyClan::IdOnRecord());
}

// Deactive clears the search page's flag, so the Select at the end runs its OnActive again even if
// that page was in view. Without it, Active would return early and the old results would stay.
void SocialManager::LeaveClan() {
    ClosePopupsOfTheClan();
    _pages[SearchPage].View->Deactive(); // so that it searches anew
    _clanChatView->OnLeaveClan();
    OnSetTab(true);
    Select(SearchPage);
}

void SocialManager::OnCreateClanResult(const Events::OnCreateOrUpdateClanParam& result) {
    // A refusal leaves the tabs and the page as they are, so the player stays where they were.
    if (result.ErrorCode != FormError::Success)
        return SystemMessagePopup::Add(formRefusedKey);
    OnSetTab(false);
    Select(ChatPage);
}

void SocialManager::OnUpdateClan(const Events::OnCreateOrUpdateClanParam& result) {
    if (result.ErrorCode != FormError::Success)
        return SystemMessagePopup::Add(formRefusedKey);
    // The changed clan is fetched again rather than patched from the form.
    ClanHandler::Instance()->Clans().RequestClanInfo(MyClan::IdOnRecord());
}

void SocialManager::OnJoinClanResult(const Events::LobbyErrorParam& result) {
    // Success here means that the application was sent. Becoming a member is handled by
    // OnJoinedClan.
    SystemMessagePopup::Add(result.ErrorCode == LobbyErrors::Success ? "UI.System.Error.NoticeJoinRequest"
                                                                     : TextOfRefusedJoin(result.ErrorCode));
}

void SocialManager::OnAcceptInvite(const Events::LobbyErrorParam& result) {
    // Goes through the menu event, which comes back to OnMoveMenu and selects the search page.
    // Refusals other than the two below show nothing here.
    if (result.ErrorCode == LobbyErrors::Success)
        Events::Send(EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(SceneName::Social, SearchPage));
    else if (result.ErrorCode == LobbyErrors::AlreadyJoinClan || result.ErrorCode == LobbyErrors::ClanIsFull)
        SystemMessagePopup::Add(TextOfRefusal(result.ErrorCode));
}

void SocialManager::OnCreateNotice(const Events::OnCreateNoticeParam& created) {
    if (!created.ClanNotice)
        return;
    CloseIfOpen<CreateClanNoticePopup, ClanInfoPopup>();
    // The created notice goes to the chat as the last one, without asking the service again.
    _clanChatView->OnGetLastNotice(created.ClanNotice);
}

}
