/*
 * Runs the clan's chat page: it feeds incoming messages to the ChatLog, shows the log's rows in a
 * recycling list and sends what the player types. Messages are logged from Init to Release, but
 * the list is touched only while the page is active, so OnActive builds it anew from the log. What
 * the log concludes about the clan leads to forgetting it, disconnecting or asking for its data
 * again. Two routines live as long as the page is active, one for the times of the rows and one
 * for the connection; a third runs only while clan refreshes are due.
 */
#include "lobby/social/chat/ClanChatView.h"

#include "collection/marks/Marks.h"
#include "engine/base/WrittenText.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/chat/ChattingItemRenderer.h"
#include "lobby/social/chat/ContentRectUpdater.h"
#include "lobby/social/chat/notices/ClanNoticeFoldableView.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/clan/ClanMemberCount.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "lobby/social/sharing/BattleMessagePopup.h"
#include "lobby/social/sharing/ClanChatEmoticonPopup.h"
#include "lobby/social/sharing/ShareDeckPopup.h"
#include "lobby/social/widgets/TopClanInfoView.h"
#include "lobby/social/widgets/TrophyPointView.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MyClan.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanChatView, (),
                   (_topClanInfoView, _trophyPointView, _clanNoticeFoldableView, _clanCount, _scroll,
                    _emptyHint, _chatInput, _contentRectUpdater, _requestJoinCountObjs, _requestJoinCounts),
                   (OnSendMessage, OnOpenEmoticonPopup, OpenFriendlyBattle, OpenJoinRequests, OpenShareDeck))

namespace Social {

using Lobby::MyInfo;

namespace {

constexpr Engine::Seconds betweenTimeRefreshes{60};
// However many messages ask for it.
constexpr Engine::Seconds betweenClanRefreshes{1};
constexpr float shortestPause = 5, longestPause = 30; // between two attempts to connect, in seconds
constexpr double secondsOfADoubleTap = 0.6;

}

void ClanChatView::Init() {
    ParleyChatManager::AddReceivedAction({this, &ClanChatView::OnMessage});
    _topClanInfoView->SetOnClick({this, &ClanChatView::OpenClanInfo});
    _scroll->SetSource({this, &ClanChatView::FillCell});
    // Removed before it is added, so that a second Init does not make the field call the handler
    // twice.
    _chatInput->Changed.Remove({this, &ClanChatView::OnInputChanged});
    _chatInput->Changed.Add({this, &ClanChatView::OnInputChanged});
    // Starts from the state of a player without a clan; OnClanInfo and the other handlers fill it
    // in later.
    OnLeaveClan();
}

void ClanChatView::Release() {
    ParleyChatManager::RemoveReceivedAction({this, &ClanChatView::OnMessage});
}

void ClanChatView::OnActive() {
    // Messages that came while the page was closed are in the log but not in the list, so the list
    // starts over.
    _scroll->Clear();
    RefreshScrollView();
    _clanCount->StartCount();
    _timeRefresher = StartRoutine(RefreshTimes());
    _connecter = StartRoutine(StayConnected());
}

void ClanChatView::OnDeactive() {
    _chatInput->LeaveFocus();
    _scroll->Clear();
    _clanCount->StopCount();
    // Both routines loop without end, so they have to be stopped here; otherwise each opening of
    // the page would add another pair.
    Engine::Routines::Stop(_timeRefresher);
    Engine::Routines::Stop(_connecter);
}

void ClanChatView::FrameStep() {
    if (Actived())
        _contentRectUpdater->Update();
}

void ClanChatView::OnClanInfo() {
    if (MyClan::Id() == 0)
        return;
    const Lobby::ClanModel& clan = *MyInfo::Instance()->MyClanInfo->Info;
    _topClanInfoView->SetClanName(clan.ClanName);
    _topClanInfoView->SetBadgeIcon(UI2::Marks::Emblem(clan.BadgeIndex));
    _trophyPointView->SetPoint(clan.TrophyPoint);
    // Only a leader keeps a count of join requests; for others it goes back to zero and hides the
    // badges, also after a leader has lost the rank.
    if (!MyClan::AmILeader())
        OnRequestJoinList(0);
    // The member list may now know senders whose rows came before it. Their cells have to be
    // filled again, so this is no mere lengthening.
    if (_log.NameSenders())
        RefreshScrollView();
}

void ClanChatView::OnLeaveClan() {
    _log.Clear();
    RefreshScrollView();
    OnRequestJoinList(0);
    _clanNoticeFoldableView->Owner().SetShown(false);
}

void ClanChatView::OnRequestJoinList(int requestJoinCount) {
    for (const auto& badge : _requestJoinCountObjs)
        badge->SetShown(requestJoinCount > 0);
    for (const auto& count : _requestJoinCounts)
        UI2::SetLabel(count, requestJoinCount);
}

void ClanChatView::OnGetLastNotice(std::shared_ptr<const Lobby::ClanNoticeModel> notice) {
    _clanNoticeFoldableView->OnGetLastNotice(notice.get());
}

void ClanChatView::OnMessage(const MessageBatch& batch) {
    const ChatLog::Consequences consequences = _log.Add(batch);
    // Once a row has gone, the remaining ones have other indices, and the cells on screen must be
    // filled again. Otherwise jumping to the end is enough.
    RefreshScrollView(!consequences.HaveRowsGone);
    // Or-ed in, so that a batch without changes does not clear a mark that is still waiting.
    MyInfo::Instance()->IsClanInfoDirty |= consequences.HasClanChanged;
    // The gravest consequence wins: after a kick or a departure there is no use in refreshing the
    // clan that was left.
    if (consequences.IsPlayerKickedOut) {
        MyClan::ForgetAndTell();
    } else if (consequences.HasPlayerLeft) {
        ParleyChatManager::Disconnect();
    } else if (consequences.HasClanChanged) {
        // The mark is set even while a refresh is running, so that the running routine makes
        // another round instead of a second one being started.
        _isClanRefreshDue = true;
        if (!_isRefreshingClan)
            StartRoutine(RefreshClanInfo());
    }
}

Engine::Routine ClanChatView::RefreshClanInfo() {
    _isRefreshingClan = true;
    // The mark is cleared before the request, so a change that comes during the pause is not lost.
    // Ten changes within one pause lead to a single further request. Leaving the clan ends the
    // loop.
    while (std::exchange(_isClanRefreshDue, false) && MyClan::Id() != 0) {
        ClanHandler::Instance()->Clans().RequestMyClanInfo();
        co_yield betweenClanRefreshes;
    }
    _isRefreshingClan = false;
}

void ClanChatView::RefreshScrollView(bool isOnlyLonger) {
    // Skipping this is harmless for a closed page, as OnActive refreshes the list from the whole
    // log.
    if (!Actived())
        return;
    UI2::Show(_emptyHint, Rows().empty());
    _scroll->SetCount(int(Rows().size()));
    if (isOnlyLonger)
        _scroll->JumpToEnd();
    else
        _scroll->FillFromEnd();
}

void ClanChatView::FillCell(Engine::SceneObject& cell, int row) {
    // The row is an index into the log and at() throws beyond its end, so every change of the
    // number of rows must be followed by RefreshScrollView while the page is open.
    cell.Get<ChattingItemRenderer>()->ScrollCellContent(Rows().at(size_t(row)));
}

Engine::Routine ClanChatView::RefreshTimes() {
    for (;;) {
        co_yield betweenTimeRefreshes;
        // Only the time texts are renewed; the cells keep their rows and the list its position.
        for (const auto& cell : _scroll->Content()->GetAllFromChildren<ChattingItemRenderer>(true))
            cell->ResetTime();
    }
}

// Whoever reads would not notice that the chat is away. Each pause is as long as it has been missed by then.
Engine::Routine ClanChatView::StayConnected() {
    for (float missed = 0;;) {
        // With the connection away throughout, the pauses are 5, 5, 10, 20 and then 30 seconds,
        // since the time missed grows to 5, 10, 20, 40 and on. As soon as the chat is back, hidden
        // or not needed, it falls to 0 and the next pause is 5 again.
        const float pause = std::clamp(missed, shortestPause, longestPause);
        co_yield Engine::Seconds{pause};
        const bool isSeen =
            Engine::FadeGroup::BlocksTouches(Owner()); // a hidden tab or page lets them through
        const bool isMissed = isSeen && MyClan::Id() != 0 && !ParleyChatManager::IsConnected();
        missed = isMissed ? missed + pause : 0;
        if (isMissed)
            ClanHandler::Instance()->ReconnectParleyChat();
    }
}

// The field has several lines so that a long text wraps; Enter sends all the same.
void ClanChatView::OnInputChanged(const std::string& text) {
    std::string line = text;
    // Text without a line break needs nothing. This also ends the matter should SetText below
    // raise Changed again, as its text has no breaks left.
    if (std::erase(line, '\n') == 0)
        return;
    // Asked of the original text, since the line has lost its breaks. Only a break at the very end
    // sends: a pasted "a\nb" becomes "ab" and stays in the field.
    const bool isEnter = text.ends_with('\n');
    _chatInput->SetText(line);
    if (isEnter)
        OnSendMessage();
}

void ClanChatView::OnSendMessage() {
    // The first tap has emptied the field, so a quick second one would bring up the input error.
    // It is ignored instead. As _lastSent starts at -1, an empty field is reported even at time 0,
    // being a full second later.
    if (_chatInput->GetText().empty() && Engine::Time::RealNow() - _lastSent < secondsOfADoubleTap)
        return;
    if (Engine::WrittenText::IsBlank(_chatInput->GetText()))
        return SystemMessagePopup::Add("UI.System.Error.InputError");
    // Returning here leaves the text in the field, so the player can send it later.
    if (!IsChatReady())
        return;
    ParleyChatManager::Send(_chatInput->GetText());
    _lastSent = Engine::Time::RealNow();
    _chatInput->SetText("");
}

void ClanChatView::OpenClanInfo() {
    if (MyClan::Id() != 0)
        ClanInfoPopup::Instance()->OnShow(MyClan::Id());
}

void ClanChatView::OnOpenEmoticonPopup() {
    ClanChatEmoticonPopup::Instance()->Show();
}

void ClanChatView::OpenFriendlyBattle() {
    BattleMessagePopup::Instance()->Show();
}

void ClanChatView::OpenJoinRequests() {
    // The popup is handed the badge handler, so that the page's count can follow what is done
    // there.
    RequestJoinListPopup::Show({this, &ClanChatView::OnRequestJoinList});
}

void ClanChatView::OpenShareDeck() {
    ShareDeckPopup::Instance()->Show();
}

}
