/*
 * Sends clan searches and shows their results in one list. Each search marks its button and asks
 * the handler; the loading sign goes up only if the request was really sent. The answer comes
 * later as an OnSearchClan event, whichever search asked for it, and OnClanSearch alone fills the
 * list. Leaving the page clears the list, and coming back asks for all clans again.
 */
#include "lobby/social/search/ClanSearchView.h"

#include "engine/base/WrittenText.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/TextField.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/board/ClanAdBoardPopup.h"
#include "lobby/social/search/ClanDetailSearchPopup.h"
#include "lobby/social/search/ClanSearchElement.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MyClan.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanSearchView, (Social::AbstractClanView),
                   (_keywordInputField, _recommendationClanBtn, _notFoundText, _loading, _clanList,
                    _listButtons, _openColor, _closedColor),
                   (Search, SearchRecommended, SearchTotal, ShowClanDetailSearchPopup, ShowClanAdBoardPopup))

namespace Social {
namespace {

// Places among the buttons; what was searched for has none.
constexpr size_t allClans = 0, recommendedClans = 1, searchedClans = 2;

}

const Events::EventHandlers& ClanSearchView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanSearchView::OnClanSearch>(Events::EventAttributeType::OnSearchClan),
    };
    return handlers;
}

void ClanSearchView::Created() {
    WithEvents::Created();
    _keywordInputField->Submitted.Add({this, &ClanSearchView::Search});
}

void ClanSearchView::OnActive() {
    // Recommendations are offered only to a player with no clan on record, for which the id is 0.
    _recommendationClanBtn->SetShown(MyClan::IdOnRecord() == 0);
    SearchTotal();
}

void ClanSearchView::OnDeactive() {
    ClearList();
}

void ClanSearchView::ClearList() {
    _notFoundText->SetShown(false);
    _clanList->Clear();
}

// One that was asked for before may still be on its way.
void ClanSearchView::AwaitList(bool isAsked) {
    // A refused request only leaves the sign as it is. Hiding it here would hide it for an earlier
    // request that is still unanswered.
    if (isAsked)
        _loading->SetShown(true);
}

// A place beyond the buttons marks none: with two buttons, 0 lights the first and 1 the second,
// while searchedClans, 2, leaves both in the closed colour.
void ClanSearchView::MarkOpen(size_t list) {
    for (size_t i = 0; i < _listButtons.size(); ++i)
        UI2::Tint(_listButtons[i], i == list ? _openColor : _closedColor);
}

void ClanSearchView::Search() {
    if (Engine::WrittenText::IsBlank(_keywordInputField->GetText()))
        return SystemMessagePopup::Add("UI.System.Error.InputError");
    ClearList();
    MarkOpen(searchedClans);
    AwaitList(ClanHandler::Instance()->Clans().SearchClan(_keywordInputField->GetText()));
}

// The list stays: a second press within a second is not sent, and would leave it empty.
void ClanSearchView::SearchRecommended() {
    MarkOpen(recommendedClans);
    AwaitList(ClanHandler::Instance()->Clans().RecommandClanList());
}

// With no handler the list stays empty and no loading sign is raised, as no answer will come.
void ClanSearchView::SearchTotal() {
    ClearList();
    MarkOpen(allClans);
    if (const auto handler = ClanHandler::Instance())
        AwaitList(handler->Clans().ClanAllList());
}

void ClanSearchView::ShowClanDetailSearchPopup() {
    const auto popup = ClanDetailSearchPopup::Instance();
    popup->onSetting.Add({this, &ClanSearchView::SearchDetail});
    // Opens with the filters of the last search, or with the defaults: no trophies required, a
    // free place, and enough Elo to join.
    popup->OnShow(_info.value_or(ClanDetailInfo()));
}

void ClanSearchView::SearchDetail(const std::optional<ClanDetailInfo>& info) {
    // None is stored too, so closing the popup without a search forgets the former filters, while
    // the list on show stays.
    _info = info;
    if (!info)
        return;
    ClearList();
    MarkOpen(searchedClans);
    // The keyword goes along with the filters and, unlike in Search, may be blank.
    AwaitList(ClanHandler::Instance()->Clans().SearchClan(_keywordInputField->GetText(), info->region,
                                                          info->totalELO, info->vacancy,
                                                          Lobby::Clan::PublicType::Unknown, info->join));
}

void ClanSearchView::OnClanSearch(const Events::OnSearchClanParam& found) {
    // Ahead of the error check, or a failed search would leave the loading sign up for good. After
    // a failure the list stays as the request left it.
    _loading->SetShown(false);
    if (found.ErrorCode != Lobby::LobbyErrors::Success)
        return;
    _notFoundText->SetShown(found.ClanList.empty());
    _clanList->SetRows<ClanSearchElement>(found.ClanList);
    _clanList->FillFrom(0);
}

void ClanSearchView::ShowClanAdBoardPopup() {
    ClanAdBoardPopup::Show(0);
}

}
