/*
 * Fills a list of clan rows from a ranking that arrives as an event. Each view asks for its
 * ranking when it starts, drops answers for the other season, and passes the clans to the shared
 * Rebuild. The derived view overrides the request and the handler table together, so it listens
 * for the public CDP ranking in place of the point ranking.
 */
#include "lobby/social/war/ranks/ClanWarRankListView.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(Social::ClanWarRankListView, (), (_element, _clanInfoButton, _isPrevSeason), ())
DESCRIBE_COMPONENT(Social::ClanWarReadyRankListView, (Social::ClanWarRankListView), (), ())

namespace Social {

using namespace Engine;

const Events::EventHandlers& ClanWarRankListView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarRankListView::OnClanWarPointRank>(
            Events::EventAttributeType::OnClanWarPointRank),
    };
    return handlers;
}

void ClanWarRankListView::Started() {
    StartRoutine(WarRanking::AskForClans(_isPrevSeason));
}

void ClanWarRankListView::OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking) {
    if (ranking.IsPrevSeason == _isPrevSeason)
        Rebuild(ranking.Rank, false);
}

void ClanWarRankListView::Rebuild(const WarRanking::Clans& clans, bool isShowCDP) {
    _clanInfoButton->SetShown(false);
    // The button may still be a child of the own clan's row from the last build, so it moves back
    // here before the rows are destroyed.
    _clanInfoButton->SetParent(&Owner(), SceneObject::Keep::Local);
    // The exchange empties the member before the loop runs, so the new rows below go into a fresh
    // list.
    for (const auto& row : std::exchange(_elementList, {}))
        SceneObject::Destroy(row);
    // Places count from 0 in the order of the ranking: the third clan is given 2.
    for (int place = 0; const auto& clan : clans) {
        const auto row = _elementList.emplace_back(Clone(_element, &Owner()));
        row->SetShown(true);
        row->Get<ClanWarBattleRankPopupElement>()->OnSetData(*clan, place++, isShowCDP);
        // If the own clan is not in the ranking, the button stays hidden, as set at the top.
        if (clan->OidClan == MyClan::Id()) {
            _clanInfoButton->SetParent(row, SceneObject::Keep::Local);
            _clanInfoButton->Transform.SetAnchoredPosition({0, 0});
            _clanInfoButton->SetShown(true);
        }
    }
}

const Events::EventHandlers& ClanWarReadyRankListView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarReadyRankListView::OnClanWarPublicCDPRank>(
            Events::EventAttributeType::OnClanWarPublicCDPRank),
    };
    return handlers;
}

void ClanWarReadyRankListView::Started() {
    ClanHandler::Instance()->War().ClanWarPublicCDPRank(_isPrevSeason);
}

void ClanWarReadyRankListView::OnClanWarPublicCDPRank(const Events::OnClanWarPublicCDPRankParam& ranking) {
    if (ranking.IsPrevSeason == _isPrevSeason)
        Rebuild(ranking.Rank, true);
}

}
