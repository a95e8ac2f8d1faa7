/*
 * Shows the ranking of the clan's group for the season that the caller picks. OnShow stores the
 * season and sends the request; the answer comes as an event, from which OnClanWarPointRank fills
 * the list, the mark and the grade name. The tier stored there is what OpenRewards later turns
 * into a grade.
 */
#include "lobby/social/war/ranks/ClanWarRankPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/guide/ClanLeagueRewardInfoPopup.h"
#include "lobby/social/war/ranks/ClanWarBattleRankList.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarRankPopup, (UI2::PagePopup), (_title, _gradeMark, _gradeText, _list),
                   (OpenRewards))

namespace Social {

using UI2::SetLabel;
using UI2::Show;

const Events::EventHandlers& ClanWarRankPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarRankPopup::OnClanWarPointRank>(
            Events::EventAttributeType::OnClanWarPointRank),
    };
    return handlers;
}

void ClanWarRankPopup::OnShow(bool isPrevSeason) {
    _isPrevSeason = isPrevSeason;
    SetLabel(_title, UI2::Translate(isPrevSeason ? "UI.ClanWar.PreviousWar" : "UI.ClanWar.Ranking"));
    StartRoutine(WarRanking::AskForClans(isPrevSeason));
}

void ClanWarRankPopup::OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking) {
    // Other views ask for the same ranking, so an answer for the other season can arrive here and
    // must not replace this one.
    if (ranking.IsPrevSeason != _isPrevSeason)
        return;
    // A past season whose PublicCDP adds up to nothing is shown as having no data; the running
    // season is listed even at zero.
    if (_isPrevSeason && WarRanking::Total(ranking.Rank, &Lobby::ClanWarClanRankModel::PublicCDP) <= 0) {
        Show(_gradeMark, false);
        return _list->OnSetNoData();
    }
    _tier = ranking.Tier;
    _list->OnSetData(ranking.Rank, _tier);
    Show(_gradeMark, ClanWarRules::MarkOf(_tier) != nullptr);
    _gradeMark->SetSprite(ClanWarRules::MarkOf(_tier));
    SetLabel(_gradeText, ClanWarRules::NameOf(_tier));
}

void ClanWarRankPopup::OpenRewards() {
    ClanLeagueRewardInfoPopup::Instance()->OnShow(ClanWarRules::GradeOf(_tier));
}

}
