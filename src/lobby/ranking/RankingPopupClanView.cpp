/*
 * Requests the clan ranking and turns the reply into list rows. OnInit sends the request and the
 * reply arrives later as an event, with the loading sign bridging the time between.
 */
#include "lobby/ranking/RankingPopupClanView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "foundation/core/Debug.h"
#include "foundation/events/lobby/ClanEvents.h"
#include "lobby/ranking/RankingElement.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(Ranking::RankingPopupClanView, (Ranking::RankingPopupView), (_list, _loading), ())

namespace Ranking {

const Events::EventHandlers& RankingPopupClanView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&RankingPopupClanView::OnClanTrophyRankList>(
            Events::EventAttributeType::OnClanTrophyRankList),
    };
    return handlers;
}

void RankingPopupClanView::OnInit() {
    const auto handler = Social::ClanHandler::Instance();
    // The sign appears only if the request was accepted, as it is the reply that hides it again.
    if (handler && handler->Clans().ClanTrophyRankList())
        _loading->SetShown(true);
}

// The gate refuses a popup that is opened again at once.
void RankingPopupClanView::OnShow(bool isShown) {
    RankingPopupView::OnShow(isShown);
    // An empty list asks again, which also gives a failed request another try when the tab is next
    // shown.
    if (isShown && _list->Count() == 0)
        OnInit();
}

void RankingPopupClanView::OnClanTrophyRankList(const Events::OnClanTrophyRankListParam& reply) {
    // Hidden before the error check, so that a failed reply ends the loading too.
    _loading->SetShown(false);
    if (reply.ErrorCode != Lobby::LobbyErrors::Success)
        return;
    Debug::LogFormat("OnClanTrophyRankList : {}", reply.Rank.size());
    std::vector<RankingRow> rows;
    // Ranks follow the order of the reply, starting at 1; clans with equal points still get
    // different ranks.
    for (int rank = 1; const auto& clan : reply.Rank)
        rows.push_back({.Rank = rank++,
                        .IsMine = clan->OidClan == Social::MyClan::Id(),
                        .Name = clan->ClanName,
                        .Point = std::to_string(clan->TrophyPoint),
                        .Id = clan->OidClan,
                        .BadgeIndex = clan->badgeIndex});
    // The row type must be the clan's, which adds the emblem and opens clan information.
    _list->SetRows<ClanRankingElement>(std::move(rows));
    _list->FillFrom(0);
}

}
