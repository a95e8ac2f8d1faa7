/*
 * Plays rated and single matches against the test server, from the versus intro to the result, and
 * saves pictures on the way. The fixture's helper repeats one cycle until no turn comes: wait for
 * the turn, compare the arena with the server's, fling. The caught log lives as long as the
 * fixture, so a check at the end of a test also covers the battles before it.
 */
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"

#include <fmt/format.h>

namespace {

namespace Flinger = Practice::Flinger;
using Lobby::MyInfo;

class WholeBattleTest : public LiveBattleTest {
protected:
    void PlayToTheEnd() {
        while (WaitForMyTurn()) {
            // The limit stops a battle that never ends. A failed ASSERT leaves only this helper,
            // so the calling test would still go on.
            ASSERT_LT(Arena().TurnCount(), 150);
            ExpectSameAsServer();
            Fling();
        }
        WaitUntil([] { return IsShown("Buttons/OK"); }, 20);
        ExpectSameAsServer();
        EXPECT_FALSE(log.Has("[error]"));
    }

    const CaughtLog log;
};

TEST_F(WholeBattleTest, ThePlayerDragsTheirWayFromTheVersusIntroToTheResult) {
    EnterRatedMatch();
    WaitUntil([] { return !IsShown("LoadingWnd"); });
    // Four looks, 1.4 apart, cover about 5.6 of the intro, and the turn count must still be 0 at
    // the last.
    for (int i = 0; i < 4; ++i) {
        Wait(1.4);
        EXPECT_EQ(Arena().TurnCount(), 0) << "A turn runs behind the versus display";
        SavePicture(fmt::format("Battle-1-intro{}", i));
    }
    ASSERT_TRUE(WaitForMyTurn());
    SavePicture("Battle-2-turn");
    Aim(Flinger::ChooseShot(Arena()));
    Wait(1);
    SavePicture("Battle-3-aim");
    LetGo();
    for (int i = 0; i < 3; ++i) {
        Wait(0.5);
        SavePicture(fmt::format("Battle-4-shot{}", i));
    }
    WaitUntil([&] { return Arena().CurrentTurnTeam() == TeamType::White; });
    Wait(2);
    SavePicture("Battle-5-opponent");
    // If the count has reached 9, the loop stops with the player's turn open and not yet flung,
    // and PlayToTheEnd takes it up from there.
    while (WaitForMyTurn() && Arena().TurnCount() < 9)
        Fling();
    SavePicture("Battle-6-later");

    PlayToTheEnd();
    Wait(4);
    SavePicture("Battle-7-result");
    EXPECT_EQ(int(MyInfo::Instance()->LastArenaResult()->won()), int(Lobby.Settlements.at(0).Result.Winner));
    Press("Buttons/OK");
    WaitUntil([&] { return !Game->Loaded.empty(); }, 5);
}

TEST_F(WholeBattleTest, WhiteSeesTheArenaFromTheOtherSideAndPlaysAsWell) {
    Map = "InGame_summoner_3";
    EnterRatedMatch(TeamType::White);
    ASSERT_TRUE(WaitForMyTurn());
    Aim(Flinger::ChooseShot(Arena()));
    SavePicture("Battle-white");
    LetGo();
    PlayToTheEnd();
}

TEST_F(WholeBattleTest, InASingleMatchThePlayerFlingsBothSides) {
    EnterSingleMatch();
    // WaitForMyTurn has to succeed for White too, as the same player flings for both.
    for (const TeamType side : {TeamType::Black, TeamType::White, TeamType::Black}) {
        ASSERT_TRUE(WaitForMyTurn());
        EXPECT_EQ(Arena().CurrentTurnTeam(), side);
        Fling();
    }
}

TEST_F(WholeBattleTest, ABattleThatIsLeftInMidShotMakesWayForTheNext) {
    EnterSingleMatch();
    ASSERT_TRUE(WaitForMyTurn());
    Fling();
    // Short enough that the next match is entered without waiting for this shot's turn to finish.
    Wait(0.4);
    EnterRatedMatch();
    ASSERT_TRUE(WaitForMyTurn());
    Fling();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectSameAsServer();
    Server->MakeOpponentGiveUp(MyPid);
    WaitUntil([] { return IsShown("Buttons/OK"); }, 20);
    Wait(4);
    SavePicture("Battle-8-victory");
    EXPECT_FALSE(log.Has("[error]"));
}

TEST_F(WholeBattleTest, WithoutAServerThePlayerIsToldAfterTwentyTries) {
    EnterSingleMatch();
    ASSERT_TRUE(WaitForMyTurn());
    Server->RefuseConnections(true);
    EnterSingleMatch();
    // No message may show after 18; it then has up to 45 more, so it must come by about 63.
    Wait(18);
    EXPECT_FALSE(IsShown("MessageBox"));
    WaitUntil([] { return IsShown("MessageBox"); }, 45);
    Wait(0.5);
    SavePicture("Battle-unreachable");
    Press("MessageBox/Panel/Close");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
}

}
