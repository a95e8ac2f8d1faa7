/*
 * Plays matches from the lobby and back, whole ones and ones that are broken off. The opponent is
 * made to give up on the game server, so a win needs no shot. Two tests end the app alone with
 * StartOnlyTheApp, because the game server must live on and still know the match. The battle's
 * token tells whether a player came back to the same match or met somebody new.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/session/ArenaSession.h"
#include "tests/app/journeys/JourneyTest.h"

namespace {

class MatchJourney : public JourneyTest {
protected:
    MatchJourney() { BeginInTheMorning(); }
};

TEST_F(MatchJourney, FromTheLobbyIntoAMatchAndBackToItsRewardsAndItsReplay) {
    EnterAsVeteran();
    Snapshot("Home");
    const Practice::Service::Player before = Record();
    WinAMatch();
    CloseGreetings();
    WinAMatch();
    CloseGreetings();
    Wait(2.5);
    EXPECT_GT(Record().Wallet.Gold, before.Wallet.Gold);
    EXPECT_GT(Record().CubePieces, before.CubePieces);
    EXPECT_EQ(TextOf("Stock/Count"), std::to_string(Record().CubePieces));
    EXPECT_EQ(TextOf("Profile/Card/Elo"), std::to_string(Record().Elo));
    // The streak counts both wins above, which is why two matches are played before the lobby is
    // looked at.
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
    log.ExpectNoErrorsBut({});
}

TEST_F(MatchJourney, AnOpponentWhoWasFoundIsMetThoughTheAppEndsOnTheWay) {
    EnterAsVeteran();
    WinAMatch(); // whose end the game server still remembers
    CloseGreetings();
    const int wins = Record().WinningStreak;
    Tap("PvPButton");
    // Quits as soon as the client knows its match, before the battle has been played.
    StepUntil([] { return Me().MatchInfo() != nullptr; });
    Engine::Quit();
    StartOnlyTheApp();
    LetTheOpponentGiveUp();
    WaitFor("Panel/Buttons/OK");
    Wait(4);
    Press("Panel/Buttons/OK");
    WaitForTheLobby();
    EXPECT_EQ(Record().WinningStreak, wins + 1);
}

TEST_F(MatchJourney, WhoGivesUpOnADeadLineMeetsSomebodyNewAndWhoRestartsTheAppNobodyElse) {
    EnterAsVeteran();
    const int64_t pid = Me().Pid;
    // Names the current battle. The match is used unchecked, so this is called only while the
    // server has one for the player.
    const auto battle = [&] { return Battles().FindMatch(pid)->Players().Token; };
    const auto isLive = [&] {
        const auto session = Engine::Scenes::FindComponent<Net::ArenaSession>();
        // A session can be live before anything has happened in it; a counted turn shows that the
        // battle has begun.
        return session && session->IsLive() && session->Arena->TurnCount() > 0;
    };
    Tap("PvPButton");
    StepUntil(isLive);
    const std::string first = battle();
    // Refusing comes before the cut, or the app could connect again in between. It is lifted only
    // in the lobby, when the battle has been given up.
    Battles().RefuseConnections(true);
    Battles().Cut(pid);
    Wait(1);
    PressBack();
    Confirm();
    WaitForTheLobby();
    Battles().RefuseConnections(false);
    CloseGreetings();

    Tap("PvPButton");
    StepUntil(isLive);
    const std::string second = battle();
    EXPECT_NE(second, first);
    Engine::Quit();
    StartOnlyTheApp();
    StepUntil(isLive);
    EXPECT_EQ(battle(), second);
}

TEST_F(MatchJourney, ABattleOfMadeUpPlayersCanBeWatchedToItsEnd) {
    EnterAsVeteran();
    Practice::BattleDesk(*lobby).RecordShowMatches();
    Tap("TVButton");
    // Six presses lead through pages 2 to 7, each of which must offer something to play. The press
    // after the loop moves on once more, and the replay watched is the first one found there.
    for (int page = 2; page <= 7; ++page) {
        Tap("Paging/Next");
        EXPECT_TRUE(IsShown("Buttons/Play")) << TextOf("Paging/Title");
    }
    Tap("Paging/Next");
    WatchTheFirstReplay();
    log.ExpectNoErrorsBut({});
}

}
