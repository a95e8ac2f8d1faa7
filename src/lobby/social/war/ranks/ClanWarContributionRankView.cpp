/*
 * Lists what the own clan's members have done in the current season. Show puts up the empty state
 * and asks for the ranking, and the first fitting answer builds the rows and the totals. What they
 * contain depends on the phase of the war, which is read from MyClanWarInfo when the answer
 * arrives.
 */
#include "lobby/social/war/ranks/ClanWarContributionRankView.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ranks/ClanWarContributionRankPopupTotalInfo.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarContributionRankView, (Social::ClanInfoViewContent),
                   (_topInfo, _element, _noData), ())

namespace Social {

using Lobby::MyClanWarInfo;

const Events::EventHandlers& ClanWarContributionRankView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarContributionRankView::OnClanWarMemberRank>(
            Events::EventAttributeType::OnClanWarMemberRank),
    };
    return handlers;
}

void ClanWarContributionRankView::Show(int oidClan) {
    ClanInfoViewContent::Show(oidClan);
    if (_isInit)
        return;
    UI2::Show(_noData, true);
    // During the time of application nothing is asked for, and setting _isInit also makes the
    // handler drop later rankings, so this view stays in its empty state.
    if (MyClanWarInfo::Instance().IsInApplyTime())
        _isInit = true;
    else
        ClanHandler::Instance()->War().ClanWarMemberRank(false);
}

void ClanWarContributionRankView::OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking) {
    // The order matters: for a ranking of the previous season the exchange is not reached, so it
    // does not use up the one chance to fill the view.
    if (ranking.IsPrevSeason || std::exchange(_isInit, true))
        return;
    UI2::Show(_noData, false);
    for (int place = 1; const auto& member : ranking.Rank) {
        const auto row = _rows.Add(_element);
        row->OnSetData(member->OidAccount, member->NickName, member->PublicCDP, true);
        row->OnSetRank(place++);
        row->OnSetBackground(member->PlayCount() != 0);
        // Battle results need both the time of combat and at least one battle played; other rows
        // keep just the name, points and place.
        if (MyClanWarInfo::Instance().IsInCombatTime() && member->PlayCount() > 0)
            row->OnSetBattleInfo(*member);
    }
    SumUp(ranking.Rank);
}

void ClanWarContributionRankView::SumUp(const WarRanking::Members& members) {
    using Member = Lobby::ClanWarMemberRankModel;
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    const int fighters = WarRanking::Fighters(members), all = int(members.size());
    // In combat the totals are the battles' results. Outside it the same count of fighters is
    // shown as a share of applicants, beside the clan's public points, which read 0 while
    // PointInfo is absent.
    if (war.IsInCombatTime()) {
        _topInfo->OnShowBattleMemberInfo(fighters, all);
        _topInfo->OnShowWinCount(WarRanking::Total(members, &Member::CombatWin));
        _topInfo->OnShowCombatPoint(WarRanking::Total(members, &Member::CombatPoint));
    } else {
        _topInfo->OnShowApplyMemberInfo(fighters, all);
        _topInfo->OnShowTotalDackPoint(war.PointInfo ? war.PointInfo->PublicCDP : 0);
    }
}

}
