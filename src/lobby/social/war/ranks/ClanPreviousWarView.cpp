/*
 * Shows how the clan's group ended the season before, in two steps driven by events. Show puts up
 * the empty state and starts a request for the group's ranking; OnClanWarPointRank accepts a
 * fitting answer, fills the grade, the clan and the list of clans, and then asks for the members'
 * ranking. OnClanWarMemberRank builds the member rows from that and SumUp writes the totals.
 * _isInit guards the first step, and the presence of rows guards the second, so each part is
 * filled once.
 */
#include "lobby/social/war/ranks/ClanPreviousWarView.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/ranks/ClanWarBattleRankList.h"
#include "lobby/social/war/ranks/ClanWarContributionRankPopupTotalInfo.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanPreviousWarView, (Social::ClanInfoViewContent),
                   (_noData, _gradeInfo, _gradeMark, _gradeText, _battleList, _myClanInfo, _clanMark,
                    _clanNameField, _topSummaryInfo, _topInfo, _listOpenButton, _contributionList, _element),
                   (ShowMembers))

namespace Social {

using namespace Engine;
using Common::Types::ConsumeGrade;
using Lobby::MyInfo;
using UI2::SetLabel;

const Events::EventHandlers& ClanPreviousWarView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanPreviousWarView::OnClanWarPointRank>(
            Events::EventAttributeType::OnClanWarPointRank),
        Events::Handler<&ClanPreviousWarView::OnClanWarMemberRank>(
            Events::EventAttributeType::OnClanWarMemberRank),
    };
    return handlers;
}

void ClanPreviousWarView::Show(int oidClan) {
    ClanInfoViewContent::Show(oidClan);
    // Once a ranking has been accepted, opening the tab again keeps what is there. Until then each
    // call resets to the empty state and asks again.
    if (_isInit)
        return;
    for (const auto& part : {_contributionList, _gradeInfo, _myClanInfo})
        UI2::Show(part, false);
    UI2::Show(_noData, true);
    StartRoutine(WarRanking::AskForClans(true));
}

void ClanPreviousWarView::OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking) {
    // An answer for the current season, a player without a clan, or a group whose combat points
    // add up to zero leaves the empty state up. _isInit stays false then, so a later Show can try
    // again. The check of the clan id also stands before the clan's own record is dereferenced
    // below.
    if (_isInit || !ranking.IsPrevSeason || MyClan::Id() == 0 ||
        WarRanking::Total(ranking.Rank, &Lobby::ClanWarClanRankModel::CombatPoint) <= 0)
        return;
    _isInit = true;
    UI2::Show(_noData, false);
    UI2::Show(_gradeInfo, ClanWarRules::GradeOf(ranking.Tier) != ConsumeGrade::Unknown);
    _gradeMark->SetSprite(ClanWarRules::MarkOf(ranking.Tier));
    SetLabel(_gradeText, ClanWarRules::NameOf(ranking.Tier));

    UI2::Show(_myClanInfo, true);
    _battleList->OnSetData(ranking.Rank, ranking.Tier);
    const Lobby::ClanModel& clan = *MyInfo::Instance()->MyClanInfo->Info;
    _clanMark->SetSprite(UI2::Marks::Emblem(clan.BadgeIndex));
    SetLabel(_clanNameField, clan.ClanName);
    // The members are asked for only after the group was accepted; the answer comes back through
    // OnClanWarMemberRank.
    ClanHandler::Instance()->War().ClanWarMemberRank(true);
}

// Others ask for this ranking too.
void ClanPreviousWarView::OnClanWarMemberRank(const Events::OnClanWarMemberRankParam& ranking) {
    // Rows are appended, so a second answer for the same season would double them; the check for
    // existing rows prevents that.
    if (!ranking.IsPrevSeason || _rows.size() > 0)
        return;
    for (int place = 1; const auto& member : ranking.Rank) {
        const auto row = _rows.Add(_element);
        row->OnSetData(member->OidAccount, member->NickName, 0, member->PlayCount() != 0);
        row->OnSetRank(place++);
        row->OnSetBackground(member->PlayCount() != 0);
        if (member->CombatPoint != 0)
            row->OnSetBattleInfo(*member);
    }
    SumUp(ranking.Rank);
}

void ClanPreviousWarView::SumUp(const WarRanking::Members& members) {
    using Member = Lobby::ClanWarMemberRankModel;
    // The second number of the share is the members who gave public points or played, not the
    // whole clan: with 20 members, of whom 12 did either, the share is out of 12.
    const auto tookPart = [](const auto& member) {
        return member->PublicCDP != 0 || member->PlayCount() > 0;
    };
    for (const auto& totals : {_topInfo, _topSummaryInfo}) {
        totals->OnShowBattleMemberInfo(WarRanking::Fighters(members),
                                       int(std::ranges::count_if(members, tookPart)));
        totals->OnShowWinCount(WarRanking::Total(members, &Member::CombatWin));
    }
    // The combat points go to _topInfo alone; the summary has just the share and the wins.
    _topInfo->OnShowCombatPoint(WarRanking::Total(members, &Member::CombatPoint));
}

void ClanPreviousWarView::ShowMembers(bool isShown) {
    constexpr float heightThatMakesWay = 1000, way = 500, delay = 0.2f;
    UI2::Show(_contributionList, isShown);
    UI2::Show(_listOpenButton, !isShown);
    UI2::Show(_topSummaryInfo, !isShown);
    // Closing brings the list back to 0 even if it had not moved. On opening, a list 1200 high
    // slides to 500, while one of 900 stays where it is, because it does not exceed the limit of
    // 1000.
    if (!isShown)
        Tween::AnchoredY(_battleList, 0, 0.2f).SetDelay(delay);
    else if (_battleList->Owner().Transform.Size().y > heightThatMakesWay)
        Tween::AnchoredY(_battleList, way, 0.3f).SetDelay(delay).SetEase(Ease::OutCubic);
}

}
