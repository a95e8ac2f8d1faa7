/*
 * Shows a countdown to the end of the league season and the rating that follows it. The notice
 * hides itself when created, appears with OnShow, and hides again when the countdown ends, after
 * telling the listeners of TimeOver.
 */
#include "lobby/eloroad/league/LeagueNotice.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "online/player/LobbyModel.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(Lobby::LeagueNotice, (), (_countdown, _resetScore), ())

namespace Lobby {

using UI2::Translate;

void LeagueNotice::Created() {
    _countdown->Ended.Add({this, &LeagueNotice::OnTimeOver});
    Owner().SetShown(false);
}

void LeagueNotice::OnShow(Common::Types::ConsumeGrade league) {
    Owner().SetShown(true);
    const auto season = Tiers::SeasonRewardOf(league);
    // Shows 0 when no season is running for this league.
    UI2::SetLabel(_resetScore,
                  Translate("UI.TierLeagueInfo.Season.ResetElo", season ? season->MigrateElo : 0));
    _countdown->Start(LobbyModel::EndOfTierLeagueSeason(), [](Engine::TimeSpan left) {
        // From one full day on, days and hours are shown: 29 hours give 1 and 5. Below that it is
        // a clock, such as 23:15:00.
        return left.Days() >= 1
                   ? Translate("UI.TierLeagueInfo.Season.LeftDay", left.Days(), left.Hours())
                   : Translate("UI.TierLeagueInfo.Season.LeftTime", left.Format(R"(hh\:mm\:ss)"));
    });
}

void LeagueNotice::OnTimeOver() {
    TimeOver();
    Owner().SetShown(false);
}

}
