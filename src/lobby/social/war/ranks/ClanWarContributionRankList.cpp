/*
 * Keeps a short ranking of the own clan's members up to date on the war page. When the page has
 * loaded, it either draws empty places, during the time of application, or asks for the current
 * ranking, which OnClanWarMemberRank passes to Fill.
 */
#include "lobby/social/war/ranks/ClanWarContributionRankList.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"

DESCRIBE_COMPONENT(Social::ClanWarContributionRankList, (), (_element, _listCount), ())

namespace Social {

using Lobby::MyClanWarInfo;

const Events::EventHandlers& ClanWarContributionRankList::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarContributionRankList::OnClanWarMainLoadComplete>(
            Events::EventAttributeType::OnClanWarMainLoadComplete),
        Events::Handler<&ClanWarContributionRankList::OnClanWarMemberRank>(
            Events::EventAttributeType::OnClanWarMemberRank),
    };
    return handlers;
}

void ClanWarContributionRankList::OnClanWarMainLoadComplete() {
    if (MyClanWarInfo::Instance().IsInApplyTime())
        Fill({});
    else
        ClanHandler::Instance()->War().ClanWarMemberRank(false);
}

void ClanWarContributionRankList::OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking) {
    // The time is checked again here, so a ranking that arrives during the time of application
    // cannot overwrite the empty places.
    if (!ranking.IsPrevSeason && !MyClanWarInfo::Instance().IsInApplyTime())
        Fill(ranking.Rank);
}

void ClanWarContributionRankList::Fill(const WarRanking::Members& members) {
    // The first ranking that has members fixes the length for later ones. An empty one leaves the
    // count at 0, so the next can still set it.
    if (_listCount == 0)
        _listCount = int(members.size());
    _elements.Clear();
    // cmp_less compares the signed count by value; a negative count would otherwise turn into a
    // huge unsigned one.
    for (size_t place = 0; std::cmp_less(place, _listCount); ++place) {
        const auto row = _elements.Add(_element);
        // A member without public points appears as an empty place, yet the place keeps its
        // number.
        if (place < members.size() && members[place]->PublicCDP > 0)
            row->OnSetData(members[place]->OidAccount, members[place]->NickName, 0, true);
        else
            row->OnSetData(0, "", 0, true);
        row->OnSetRank(int(place) + 1);
    }
}

}
