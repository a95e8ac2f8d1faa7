/*
 * Lets a group's round and a tier season run out by moving the clock, and checks that each pays
 * once. The round needs a won match and then a lead in points before its end passes; its result is
 * met after a restart, its prizes in the mail. The season ends later, in the running app. The last
 * restart must bring back neither result and leave the wallet as it was.
 */
#include "engine/base/Clock.h"
#include "online/player/LobbyModel.h"
#include "online/service/models/LeagueModels.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

using Engine::TimeSpan;
using Practice::Service::Ledger;

class LeaguesJourney : public JourneyTest {
protected:
    LeaguesJourney() { BeginInTheMorning(); }

    // Goes one minute beyond the given time, so that the period is surely over: from 9:15 to an
    // end at 12:00 the clock moves by 2 hours and 46 minutes.
    static void PassUntil(Engine::DateTime time) {
        Engine::Clock::Shift(time + TimeSpan::FromMinutes(1) - Engine::Clock::UtcNow());
    }

    static void LookAtTheRankings() {
        Tap("RankingButton");
        WaitFor("InProgress");
        EXPECT_TRUE(TextsOf("InProgress").contains(Me().Playerinfo->Nickname));
        Snapshot("RankingOfTheGroup");

        Tap("PlayersTab");
        // Read before the tap, to be compared with the name on the profile that opens.
        const std::string firstPlayer = TextOf("Players/List/Viewport/Content/Cell/Name");
        Tap("Players/List/Viewport/Content/Cell");
        WaitFor("Who/Nickname");
        EXPECT_EQ(TextOf("Who/Nickname"), firstPlayer);
        Snapshot("ProfileOfTheFirst");
        PressBack();

        Tap("ClansTab");
        EXPECT_FALSE(TextOf("Clans/List/Viewport/Content/Cell/Name").empty());
        Snapshot("RankingOfTheClans");
        CloseGreetings();
    }

    void EndTheRoundAsItsBest() {
        // Must come before the clock is moved: the points have to be there when the round is
        // settled.
        lobby->Edit(Me().Pid, [](Ledger& books) { books.Me.Round.Standing.Point += 100; });
        PassUntil(Me().GroupLeagueModel->RewardTime);
        StartBoth();
        WaitForTheLobby();
        WaitFor("GroupLeagueResultPopup");
        Snapshot("RoundWon");
        Tap("Ranks/Next");
        Wait(1);
        EXPECT_THAT(TextOf("Outcome"), Says("UI.Ranking.Club.GradeUpMessage"));
        Snapshot("RoundPromoted");
        Tap("League/Done");
        CloseGreetings();
    }
    // One for the rank and one for everybody.
    void TakeItsTwoPrizes() {
        Tap("MailButton");
        Snapshot("RoundPrizes");
        for (int prizes = 0; prizes < 2; ++prizes) {
            // Both mails carry the same name. The first is gone once received, so the second tap
            // finds the other.
            Tap("GroupLeagueRewardMail/Claim/Receive");
            Wait(2.5);
            TapUntilGone("CubeOpenPopup");
        }
        CloseGreetings();
    }

    // Whoever rose waits for a new group to fill.
    static void LookAtTheGatheringGroup() {
        Engine::Clock::Shift(TimeSpan::FromMinutes(5));
        Tap("RankingButton");
        WaitFor("Preparing");
        EXPECT_TRUE(TextsOf("Preparing").contains(Me().Playerinfo->Nickname));
        Snapshot("RankingGathering");
        CloseGreetings();
    }

    // The lobby notices it at the next look at another tab.
    void EndTheSeason() {
        PassUntil(Lobby::LobbyModel::EndOfTierLeagueSeason());
        // Any other tab would do as well; it is the change of tab that makes the lobby look at the
        // season.
        GoTo("Deck");
        WaitFor("LeagueRewardPopup");
        Wait(1);
        Snapshot("SeasonReward");
        CloseGreetings();
        GoTo("Battle");
        EXPECT_EQ(TextOf("Profile/Card/Elo"), "2700");
        EXPECT_EQ(Record().Elo, 2700);
    }
};

TEST_F(LeaguesJourney, BothPeriodsEndAndPayOnce) {
    EnterAsVeteran();
    WinAMatch();
    CloseGreetings();
    EXPECT_GT(Record().Round.Standing.Point, 0);
    LookAtTheRankings();

    // Kept as it was before the round ends, since promotion is checked as one tier more.
    const int tier = Record().Round.Group.Tier;
    EndTheRoundAsItsBest();
    EXPECT_EQ(Record().Round.Group.Tier, tier + 1);
    TakeItsTwoPrizes();
    LookAtTheGatheringGroup();
    EndTheSeason();

    // Taken after all prizes are in, so that any second payment after the restart would show as a
    // difference.
    const auto paid = Record();
    ExpectAgreementAcrossARestart();
    EXPECT_FALSE(IsShown("GroupLeagueResultPopup"));
    EXPECT_FALSE(IsShown("LeagueRewardPopup"));
    EXPECT_EQ(Record().Wallet.Gold, paid.Wallet.Gold);
    EXPECT_EQ(Record().Wallet.Jewel, paid.Wallet.Jewel);
    log.ExpectNoErrorsBut({});
}

}
