/*
 * Fills the three notices that stand in for the group: locked, under maintenance and counting.
 * Each Show turns on its own object and writes its text, so it can be called again at a redraw.
 * The counting notice also runs a countdown and passes its end on through OnEndTimer.
 */
#include "lobby/ranking/group/GroupLeagueNotices.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueLock, (), (_desc), ())
DESCRIBE_COMPONENT(Ranking::GroupLeagueMaintenance, (), (_title), ())
DESCRIBE_COMPONENT(Ranking::GroupLeagueCounting, (), (_titleText, _timer), ())

namespace Ranking {

using Lobby::GroupLeagueHelper;
using UI2::Translate;

void GroupLeagueLock::Show() {
    Owner().SetShown(true);
    // The required tier is read from the static tables at each call, so the message follows the
    // data.
    const auto league = Common::StaticInfo::StaticInfoManager::Instance().GetGroupLeagueInfo();
    _desc->SetText(
        Translate("UI.Ranking.Club.JoinCondition.MinTier.Message", league->LeagueInfo.MinTierLeagueTier));
}

void GroupLeagueMaintenance::Show() {
    Owner().SetShown(true);
    _title->SetText(LeagueTexts::Title(GroupLeagueHelper::GetLeagueName(GroupLeagueHelper::GradeOnScreen()),
                                       Translate("UI.Ranking.Club.Inspect.Title")));
}

void GroupLeagueCounting::Created() {
    // Connected once at creation; doing it in Show would raise OnEndTimer several times after
    // repeated redraws.
    _timer->Ended.Add({this, [this] { OnEndTimer(); }});
}

void GroupLeagueCounting::Show(const GroupLeagueHelper::CountingData& data) {
    Owner().SetShown(true);
    _titleText->SetText(LeagueTexts::Title(GroupLeagueHelper::GetLeagueName(data.Grade),
                                           Translate("UI.Ranking.Club.RankingCountUp.WaitingMessage"), '\n'));
    // The double backslash leaves one in the pattern, where it marks the colon as literal text.
    // With 1 hour and 5 minutes left this gives 01:05; seconds are not shown.
    _timer->Start(data.EndTime, [](Engine::TimeSpan left) {
        return Translate("UI.Ranking.Club.RankingCountUp.RemainTime", left.Format("hh\\:mm"));
    });
}

}
