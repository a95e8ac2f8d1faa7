#include "services/IGameManager.h"
#include "tests/app/journeys/JourneyTest.h"

using App::GameContextType;
using App::IGameManager;

namespace {

class MatchJourney : public JourneyTest {
protected:
    MatchJourney() { BeginInTheMorning(); }

    void WinAMatch() {
        Tap("PvPButton");
        WaitFor("Matching");
        StepUntil([&] {
            const auto* match = Battles().FindMatch(Me().Pid);
            return match != nullptr && match->IsAiming();
        });
        Battles().MakeOpponentGiveUp(Me().Pid);
        WaitFor("Panel/Buttons/OK");
        Wait(4);
        Press("Panel/Buttons/OK");
        WaitForTheLobby();
        CloseGreetings();
    }
    static void WatchTheFirstReplay() {
        Tap("Buttons/Play");
        StepUntil([] { return IGameManager::Instance()->CurrentContextType() == GameContextType::Replay; });
        for (int second = 0; second < 900 && !IsShown("ReplayResult/Return"); ++second)
            Wait(1);
        Tap("ReplayResult/Return");
        WaitForTheLobby();
    }
};

TEST_F(MatchJourney, FromTheLobbyIntoAMatchAndBackToItsRewardsAndItsReplay) {
    EnterAsVeteran();
    Snapshot("Home");
    const Practice::Service::Player before = Record();
    WinAMatch();
    WinAMatch();
    Wait(2.5);
    EXPECT_GT(Record().Wallet.Gold, before.Wallet.Gold);
    EXPECT_GT(Record().CubePieces, before.CubePieces);
    EXPECT_EQ(TextOf("Stock/Count"), std::to_string(Record().CubePieces));
    EXPECT_EQ(TextOf("Profile/Card/Elo"), std::to_string(Record().Elo));
    EXPECT_EQ(TextOf("PvPButton/Streak"), "2 wins in a row!");
    Snapshot("HomeAfterTwoWins");

    Tap("TVButton");
    Tap("MyTab");
    WatchTheFirstReplay();
    CloseGreetings();
    Tap("TVButton");
    EXPECT_TRUE(IsShown("Watched"));
    PressBack();

    ExpectAgreementAcrossARestart();
    ExpectNoErrorsBut();
}

TEST_F(MatchJourney, ABattleOfMadeUpPlayersCanBeWatchedToItsEnd) {
    EnterAsVeteran();
    Practice::BattleDesk(*lobby).RecordShowMatches();
    Tap("TVButton");
    for (int page = 2; page <= 7; ++page) {
        Tap("Paging/Next");
        EXPECT_TRUE(IsShown("Buttons/Play")) << TextOf("Paging/Title");
    }
    Tap("Paging/Next");
    WatchTheFirstReplay();
    ExpectNoErrorsBut();
}

}
