/*
 * Breaks the connection of a running battle at chosen moments and checks that the client finds its
 * way back to the server's state, or ends up where it should when there is no way back. Tests set
 * faults on the server, cut the line or refuse connections, then follow the session from loss to
 * recovery. A fault has to be set before the message that it is meant to strike. Scene changes
 * that the client asks for gather in Game->Loaded; tests compare that list and empty it before
 * they go on.
 */
#include "battle/hud/screen/InGameController.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/util/InfiniteLoopChecker.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DefaultResponseModel.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/WebClient.h"
#include "practice/http/HttpServer.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"
#include "ui/popups/MessageBox.h"
#include "ui/scenes/AsyncSceneLoader.h"

#include <fmt/format.h>

namespace {

namespace Flinger = Practice::Flinger;
using Foundation::CoroutineManager;
using Foundation::InfiniteLoopChecker;
using Lobby::MyInfo;
using Practice::Game::Fault;

class RecoveryTest : public LiveBattleTest {
protected:
    // GiveUp is static and one test sets it to a lambda that refers to its locals, so it must not
    // outlive that test.
    ~RecoveryTest() override { InfiniteLoopChecker::GiveUp = nullptr; }

    void EnterMyFirstTurn() {
        EnterRatedMatch();
        // A failed ASSERT leaves only this helper, not the test that called it.
        ASSERT_TRUE(WaitForMyTurn());
    }
    void WaitForLoss() {
        WaitUntil([&] { return Session().Link.IsReconnecting; }, 20);
    }
    void WaitForRecovery() {
        // Both parts are needed: the session can still be live while a fault has yet to strike,
        // and liveness alone would end the wait too early.
        WaitUntil([&] { return Server->AreFaultsSpent() && Session().IsLive(); }, 60);
    }
    // The state that every successful recovery has to reach. The wait comes first because the
    // arena may still be moving its actors into place, and positions would be compared too early.
    void ExpectLiveAgain() {
        WaitUntil([&] { return Arena().Actors().IsSyncPositionEnd(); }, 2);
        ExpectSameAsServer();
        EXPECT_EQ(Arena().TurnCount(), Match().State().TurnCount);
        // The index counts from zero: with 12 messages in the seat's log, the last one received
        // has to be 11. A smaller number means that something has not arrived.
        EXPECT_EQ(Session().Dispatcher->LastReceivedIndex() + 1, std::ssize(MyLog()));
        // A catch-up runs at a raised time scale, which has to be taken back at its end.
        EXPECT_EQ(Engine::Time::Scale(), 1);
        EXPECT_FALSE(IsShown("ReconnectMessageBox"));
        EXPECT_TRUE(Game->Loaded.empty());
    }
    void PlayOneMoreTurn() {
        const int turn = Arena().TurnCount();
        Fling();
        ASSERT_TRUE(WaitForMyTurn());
        // The player's shot ends one turn and the opponent's the next, so turn 3 is followed by
        // the player's turn 5.
        EXPECT_EQ(Arena().TurnCount(), turn + 2);
        ExpectSameAsServer();
    }
    static void CloseTheBox() {
        Get<UI2::MessageBox>("MessageBox")->OnCloseButtonClick();
        // Takes the box away as well, so that a later wait for a message box does not find this
        // one.
        Engine::SceneObject::Destroy(Find("MessageBox"));
    }
    bool IsSentToLobby() const { return Game->Loaded == std::vector{App::GameContextType::Lobby}; }
    // Gives both summoners so many hit points that the battle outlasts the many turns of a long
    // test; one that ended halfway would leave no next turn to wait for.
    static void MakeItLast(Practice::Game::Board& board) {
        for (const TeamType side : {TeamType::Black, TeamType::White})
            board.Summoner(side)->Hp = board.Summoner(side)->MaxHp = 100'000;
    }
    const std::vector<Practice::Game::SentMessage>& MyLog() const {
        return Match().SeatOf(MyInfo::Instance()->Team()).Log;
    }

    // Hears everything from the start of the fixture. Tests that care about a shorter span make a
    // second CaughtLog where that span begins.
    const CaughtLog log;
};

TEST_F(RecoveryTest, AShotCountsOnceWhereverTheConnectionBreaks) {
    // All faults of a case are set together. Where there are two, the first breaks the shot and
    // the second strikes the recovery that follows. A 2 in third place is the occurrence: the
    // first ShotResult answers the player's own shot.
    const std::vector<Fault> cases[] = {
        {{Fault::CutBefore, "ShotInfo"}},
        {{Fault::CutAfter, "ShotInfo"}},
        {{Fault::CutInside, "ShotResult"}},
        {{Fault::CutAfter, "ShotResult"}}, // in mid-shot
        {{Fault::CutBefore, "FinishTurn"}},
        {{Fault::CutInside, "ShotResult", 2}}, // the opponent's
        {{Fault::CutBefore, "ShotResult"}, {Fault::CutBefore, "ReconnectResult"}},
        {{Fault::CutBefore, "ShotResult"}, {Fault::CutAfter, "StartRecovery"}},
        {{Fault::CutBefore, "ShotResult"}, {Fault::CutBefore, "WaitForRecovery"}},
        {{Fault::CutBefore, "ShotResult"}, {Fault::Silence, "ReconnectInfo"}},
        {{Fault::CutBefore, "ShotResult"}, {Fault::Silence, "WaitForRecovery"}},
        {{Fault::CutBefore, "ShotResult"},
         {.What = Fault::Delay, .Message = "ReconnectResult", .Seconds = 5.5}},
        {{Fault::Damage, "BeginNextTurn"}},
        {{Fault::Damage, "ShotResult"}},
        {{Fault::CutBefore, "ShotResult"}, {Fault::Damage, "StartRecovery"}},
    };
    Options.Arrange = MakeItLast;
    EnterMyFirstTurn();
    for (const auto& faults : cases) {
        // Named after the last fault, because many cases begin with the same one.
        SCOPED_TRACE(fmt::format("{} {}", int(faults.back().What), faults.back().Message));
        const int turn = Arena().TurnCount();
        Aim(Flinger::ChooseShot(Arena()));
        // Set between aiming and letting go, so that the faults meet this shot and nothing sent
        // before it.
        for (const Fault& fault : faults)
            Server->Fail(fault);
        Flinger::LetGo();
        // The turn has to have moved on as well; otherwise WaitForMyTurn could be content with the
        // turn in which the shot was made.
        WaitUntil([&] { return Arena().TurnCount() > turn && Server->AreFaultsSpent(); });
        WaitForRecovery();
        ASSERT_TRUE(WaitForMyTurn());
        ExpectLiveAgain();
        // A shot that was lost or counted twice would show in this number.
        EXPECT_EQ(Arena().TurnCount(), turn + 2);
    }
}

// The second time while the client pauses between two tries, or catches up again.
TEST_F(RecoveryTest, ALineThatBreaksTwiceDuringACatchUpEndsNoBattle) {
    Options.Arrange = MakeItLast;
    EnterMyFirstTurn();
    // Cuts the line in the opponent's turn and keeps it shut until the opponent has shot, so that
    // there is something to catch up with. The callback has to let connections in again and bring
    // about the second break. One more cut a second later strikes whatever state that has left.
    const auto breakDuringCatchUp = [&](const std::function<void()>& breakAgain) {
        const int turn = Arena().TurnCount();
        Fling();
        WaitUntil([&] { return Arena().TurnCount() == turn + 1; });
        Server->RefuseConnections(true);
        Server->Cut(MyPid);
        WaitUntil([&] { return !Match().IsAiming(); }, 20); // the opponent has shot
        breakAgain();
        Wait(1);
        Server->Cut(MyPid);
        WaitUntil([&] { return !Session().IsLive(); }, 5);
        WaitForRecovery();
        ASSERT_TRUE(WaitForMyTurn());
        ExpectLiveAgain();
        EXPECT_EQ(Arena().TurnCount(), turn + 2);
    };
    for (const char* last :
         {"ReconnectInfo", "ReconnectResult", "RequestArenaInfo", "StartRecovery", "ChangeShotActor",
          "SyncArrow", "ShotResult", "WaitForRecovery", "PlayerSyncInfo"}) {
        SCOPED_TRACE(last);
        breakDuringCatchUp([&] {
            // The fault goes first: once connections are let in, the message could pass before it
            // is in place.
            Server->Fail({Fault::CutAfter, last});
            Server->RefuseConnections(false);
            WaitUntil([&] { return Server->AreFaultsSpent(); }, 20);
        });
    }
    bool isCaughtUp = false;
    // Breaks the catch-up after 1 frame, then 31, 61 and so on, until a round in which it was over
    // before the cut. However long a catch-up takes, its whole length is covered.
    for (int frames = 1; !isCaughtUp; frames += 30) {
        SCOPED_TRACE(fmt::format("{} frames into the catch-up", frames));
        breakDuringCatchUp([&] {
            Server->RefuseConnections(false);
            WaitUntil([] { return CoroutineManager::ManuallyUpdate; }, 20);
            Step(frames);
            // Read before the cut, which may start another catch-up.
            isCaughtUp = !CoroutineManager::ManuallyUpdate;
            Server->Cut(MyPid);
        });
    }
}

TEST_F(RecoveryTest, WhatHappenedDuringALongOutageIsPlayedAndTheBattleEndsAsTheServerSays) {
    EnterMyFirstTurn();
    Fling();
    // Cut in the opponent's turn, so that their shot falls into the outage.
    WaitUntil([&] { return Arena().CurrentTurnTeam() == TeamType::White; });
    Server->RefuseConnections(true);
    Server->Cut(MyPid);
    // The player is not told of a short outage: at the attempt numbered 2 the box is still absent,
    // and half a second after number 3 it is there.
    WaitUntil([&] { return log.Has("=== Reconnect retry : 2 "); });
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
    WaitUntil([&] { return log.Has("=== Reconnect retry : 3 "); });
    Wait(0.5);
    EXPECT_TRUE(IsShown("ReconnectMessageBox"));
    SavePicture("Recovery-1-outage");

    Server->RefuseConnections(false);
    // ManuallyUpdate is the sign that the catch-up is running, during which time passes fifty
    // times as fast.
    WaitUntil([] { return CoroutineManager::ManuallyUpdate; });
    EXPECT_EQ(Engine::Time::Scale(), 50);
    WaitForRecovery();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
    SavePicture("Recovery-2-back");

    // In the second outage the battle itself ends. The recovery has to lead to the result, with
    // Black as the winner because the opponent gave up, and back to normal time.
    Server->RefuseConnections(true);
    Server->Cut(MyPid);
    WaitForLoss();
    Server->MakeOpponentGiveUp(MyPid);
    Server->RefuseConnections(false);
    WaitUntil([] { return IsShown("Buttons/OK"); }, 30);
    EXPECT_EQ(int(MyInfo::Instance()->LastArenaResult()->won()), int(TeamType::Black));
    EXPECT_EQ(Engine::Time::Scale(), 1);

    Server->Cut(MyPid);
    WaitUntil([&] { return !Session().Link.IsConnected(); });
    // Time enough for an attempt to reconnect, which must not come after the result.
    Wait(3);
    EXPECT_FALSE(Session().Link.IsConnected()) << "The battle is over";
    EXPECT_TRUE(Game->Loaded.empty());
}

TEST_F(RecoveryTest, ALongMessageOnASlowLineIsNotBegunAnew) {
    EnterMyFirstTurn();
    // Elsewhere here a silent line is given up within ten seconds. Twelve seconds for one message
    // are longer than that, so the client has to go by whether anything still arrives.
    Server->Fail({.What = Fault::Trickle, .Message = "ShotResult", .Seconds = 12});
    Fling();
    EXPECT_FALSE(log.Has("Reconnect retry"));

    Server->Fail({.What = Fault::CutBefore, .Message = "ShotResult"});
    // The first ShotResult is cut off, and the second, which comes with the recovery, is the slow
    // one.
    Server->Fail({.What = Fault::Trickle, .Message = "ShotResult", .Occurrence = 2, .Seconds = 12});
    WaitForRecovery();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
    // Attempts are numbered from 0, so number 1 would be a second one: the slow message was taken
    // for a dead line.
    EXPECT_FALSE(log.Has("Reconnect retry : 1"));
}

TEST_F(RecoveryTest, WhoGivesUpOnADeadLineHasGivenUpWhenItIsBack) {
    EnterMyFirstTurn();
    // The line swallows the surrender without closing. The client has to notice the silence,
    // reconnect and still get its word through, so that White wins; the long wait has room for all
    // of that.
    Server->Fail({Fault::Silence, "Surrender"});
    Hud::InGameController::Instance()->OnSurrender();
    WaitUntil([] { return IsShown("Buttons/OK"); }, 40);
    EXPECT_EQ(int(MyInfo::Instance()->LastArenaResult()->won()), int(TeamType::White));
}

TEST_F(RecoveryTest, WhoGivesUpIsInTheLobbyAlsoWhenTheLineStaysDead) {
    // With a line known to be dead the lobby has to come within 5 seconds. Otherwise the surrender
    // is first sent into a silence that must be noticed, which gets 12.
    for (const bool isKnownToBeDead : {true, false}) {
        EnterMyFirstTurn();
        if (isKnownToBeDead) {
            Server->RefuseConnections(true);
            Server->Cut(MyPid);
            WaitForLoss();
        } else {
            Server->Fail({Fault::Silence, "Surrender"});
        }
        Hud::InGameController::Instance()->OnSurrender();
        Server->RefuseConnections(true);
        WaitUntil([&] { return IsSentToLobby(); }, isKnownToBeDead ? 5 : 12);
        EXPECT_EQ(MyInfo::Instance()->CheckReconnect(), MyInfo::ReconnectStateInfo::NoNeedReconnect);
        // The server can be reached again, yet whoever gave up must not return to the battle.
        Server->RefuseConnections(false);
        Wait(3);
        EXPECT_FALSE(Session().Link.IsConnected());
        // IsSentToLobby compares the whole list, so an entry left over would spoil the next round.
        Game->Loaded.clear();
    }
}

TEST_F(RecoveryTest, TheLastWordOfAServerCountsEvenIfItHangsUpInTheMiddleOfARecovery) {
    EnterMyFirstTurn();
    Server->RefuseConnections(true);
    Server->Cut(MyPid);
    WaitForLoss();
    Server->MakeOpponentGiveUp(MyPid);
    // The result gets through and the line breaks right behind it. As the server then forgets the
    // player, no further attempt could fetch it again, and the client has to show the end from
    // what it already has.
    Server->Fail({Fault::CutAfter, "ArenaResult"});
    Server->RefuseConnections(false);
    WaitUntil([&] { return Server->AreFaultsSpent(); }, 10);
    Server->Forget(MyPid);
    WaitUntil([] { return IsShown("Buttons/OK"); }, 30);
    EXPECT_EQ(Engine::Time::Scale(), 1);
    EXPECT_TRUE(Game->Loaded.empty());
}

TEST_F(RecoveryTest, ASilentConnectionIsGivenUpAndTheShotSentAgain) {
    EnterMyFirstTurn();
    Aim(Flinger::ChooseShot(Arena()));
    Server->Fail({Fault::Silence, "ShotInfo"});
    Flinger::LetGo();
    WaitUntil([] { return IsShown("ReconnectMessageBox"); }, 10);
    // Turn 1 was the player's and turn 2 the opponent's, so reaching 3 means that the shot was
    // sent again and counted.
    WaitUntil([&] { return Arena().TurnCount() == 3; });
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
}

TEST_F(RecoveryTest, AConnectionThatBreaksUnderTheVersusDisplayStillLeadsToTheFirstTurn) {
    for (const char* lost : {"WhoAmI", "ReservedMatch", "TeamInfo", "ArenaInfo", "ArenaReady"}) {
        SCOPED_TRACE(lost);
        EnterRatedMatch();
        // Kept to tell the old match from a new one, which would also offer a first turn.
        const std::string token = MyInfo::Instance()->MatchInfo()->ArenaToken;
        Server->Fail({Fault::CutBefore, lost});
        WaitForLoss();
        WaitForRecovery();
        ASSERT_TRUE(WaitForMyTurn());
        EXPECT_EQ(Match().Players().Token, token) << "It is the match before";
        // Leaves time for a loading window that comes up late.
        Wait(2);
        EXPECT_FALSE(IsShown("LoadingWnd"));
        ExpectLiveAgain();
        PlayOneMoreTurn();
    }
}

TEST_F(RecoveryTest, AfterARestartTheWholeBattleIsCaughtUpWithInOneFrame) {
    EnterRatedMatch(TeamType::White);
    // Stops in a turn of the player's own, the eighth or later, without shooting. There is then a
    // backlog to catch up with, and nothing is in motion while the states are compared.
    while (WaitForMyTurn() && Arena().TurnCount() < 8)
        Fling();
    Wait(1);
    SavePicture("Recovery-3-before-restart");
    Rejoin();
    WaitUntil([&] { return CoroutineManager::ManuallyUpdate; });
    int frames = 0;
    // Frames are stepped by hand to be counted. The limit of 100 only keeps a catch-up that hangs
    // from looping forever.
    for (; Session().Link.IsReconnecting && frames < 100; ++frames)
        Step();
    EXPECT_LT(frames, 10) << "Only the wait for the socket may take frames";
    ASSERT_TRUE(WaitForMyTurn());
    Wait(1);
    SavePicture("Recovery-4-after-restart");
    Wait(3);
    SavePicture("Recovery-5-after-restart");
    EXPECT_FALSE(IsShown("LoadingWnd"));
    ExpectLiveAgain();
    PlayOneMoreTurn();
    EXPECT_FALSE(log.Has("[error]"));
}

TEST_F(RecoveryTest, ABattleThatHasBegunIsCaughtUpWithAlsoByWhoJoinsItAnew) {
    EnterRatedMatch();
    const auto match = MyInfo::Instance()->MatchInfo();
    ASSERT_TRUE(WaitForMyTurn());
    PlayOneMoreTurn();
    // Preparing the match noted above once more makes the client enter it as if for the first
    // time, although the server is already turns ahead.
    MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::ELO, match);
    Server->AnswerNeedAuth();
    // Stretches the catch-up, so that there is a moment in which to see that the session is not
    // live yet.
    Server->Fail({.What = Fault::Trickle, .Message = "ShotResult", .Seconds = 2});
    Rejoin();
    WaitUntil([] { return CoroutineManager::ManuallyUpdate; }, 8);
    EXPECT_FALSE(Session().IsLive()) << "A shot would count in another turn than the player sees";
    WaitUntil([&] { return Arena().TurnCount() == Match().State().TurnCount; }, 8);
    ASSERT_TRUE(WaitForMyTurn());
    Wait(2);
    SavePicture("Recovery-8-joined-anew");
    EXPECT_FALSE(IsShown("LoadingWnd"));
    ExpectLiveAgain();
    PlayOneMoreTurn();
}

TEST_F(RecoveryTest, AConnectionThatIsAskedForAnewIsMadeOnce) {
    EnterMyFirstTurn();
    // Asks for a new connection once while the line is good and once while the client is already
    // reconnecting; in the second case the two must not get in each other's way.
    for (const bool isLost : {false, true}) {
        SCOPED_TRACE(isLost);
        if (isLost) {
            Server->Cut(MyPid);
            WaitForLoss();
        }
        // Starts after the loss, so that only what the request itself causes is heard.
        const CaughtLog since;
        const auto refreshed = Context->RefreshConnection();
        WaitUntil([&] { return refreshed.IsEnded(); }, 5);
        WaitForRecovery();
        Wait(3);
        EXPECT_FALSE(since.Has("Reconnect retry : 1") || since.Has("[error]")) << since.Text();
        ExpectLiveAgain();
    }
}

TEST_F(RecoveryTest, ARestartInTheFirstTurnLeavesTheNewConnectionAlone) {
    EnterMyFirstTurn();
    Rejoin();
    WaitForRecovery();
    ASSERT_TRUE(WaitForMyTurn());
    // Begun after the recovery, so that the lines of the restart do not count. Nothing from before
    // it may touch the new connection during the quiet seconds that follow.
    const CaughtLog since;
    Wait(15);
    EXPECT_FALSE(since.Has("Reconnect")) << since.Text();
    ExpectLiveAgain();
}

TEST_F(RecoveryTest, WhenAMessageIsMissingTheWholeBattleIsPlayedAnewEachTime) {
    EnterMyFirstTurn();
    // Twice, because the way back must still be open after it has been used once.
    for (int gaps = 0; gaps < 2; ++gaps) {
        Server->Fail({Fault::Loss, "BeginNextTurn"});
        Fling();
        WaitUntil([&] { return !Game->Loaded.empty(); }, 60);
        // The exchange empties the list: ExpectLiveAgain wants it empty, and the next round waits
        // for a new entry.
        EXPECT_EQ(std::exchange(Game->Loaded, {}), std::vector{App::GameContextType::MatchGame});
        EXPECT_EQ(MyInfo::Instance()->CheckReconnect(), MyInfo::ReconnectStateInfo::Reconnect);
        Rejoin();
        ASSERT_TRUE(WaitForMyTurn());
        ExpectLiveAgain();
    }
}

TEST_F(RecoveryTest, ABattleWhoseBeginningIsMissingIsEnteredAnew) {
    EnterRatedMatch();
    Server->Fail({Fault::Loss, "ArenaInfo"});
    WaitUntil([&] { return !Game->Loaded.empty(); }, 70); // the server begins the first turn all the same
    EXPECT_EQ(std::exchange(Game->Loaded, {}), std::vector{App::GameContextType::MatchGame});
    Rejoin();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
}

// Nothing waits behind it, so only the silence tells.
TEST_F(RecoveryTest, AnAnswerThatGetsLostIsAskedForAgain) {
    Options.Arrange = MakeItLast;
    EnterMyFirstTurn();
    Aim(Flinger::ChooseShot(Arena()));
    // The message is dropped while the line stays up, so no break tells the client that something
    // is missing.
    Server->Fail({Fault::Loss, "ShotResult"});
    Flinger::LetGo();
    WaitUntil([&] { return Arena().TurnCount() == 3; }, 40);
    WaitForRecovery();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
}

// Until it begins, the opponent may be taking their time.
TEST_F(RecoveryTest, ATurnOfThePlayersThatGetsLostIsNoticedByItsPenalty) {
    Options.Arrange = MakeItLast;
    EnterRatedMatch();
    for (const int turns : {1, 2}) {
        // Occurrences count from here on. In the first round the next BeginNextTurn is the
        // player's own; in the second the player shoots first, so the opponent's comes before it
        // and the player's is number 2.
        Server->Fail({.What = Fault::Loss, .Message = "BeginNextTurn", .Occurrence = turns});
        if (turns == 2)
            Fling();
        WaitUntil([&] { return !Game->Loaded.empty(); }, 60);
        EXPECT_EQ(std::exchange(Game->Loaded, {}), std::vector{App::GameContextType::MatchGame});
        Rejoin();
        ASSERT_TRUE(WaitForMyTurn());
        ExpectLiveAgain();
    }
}

TEST_F(RecoveryTest, ARestartWaitsForABacklogThatIsSlowToArrive) {
    EnterMyFirstTurn();
    PlayOneMoreTurn();
    // The backlog holds a ShotResult that arrives two seconds late. The client must not think
    // itself caught up before it is there.
    Server->Fail({.What = Fault::Delay, .Message = "ShotResult", .Seconds = 2});
    Rejoin();
    WaitForRecovery();
    ASSERT_TRUE(WaitForMyTurn());
    ExpectLiveAgain();
    EXPECT_FALSE(log.Has("[error]"));
}

TEST_F(RecoveryTest, ACatchUpWithoutAnEndIsGivenUpAndTheNextScenesStillLoad) {
    EnterMyFirstTurn();
    // Holds back the message that the catch-up waits for, so that it stays in its manual updates.
    Server->Fail({.What = Fault::Delay, .Message = "WaitForRecovery", .Seconds = 4});
    Server->Cut(MyPid);
    WaitUntil([] { return CoroutineManager::ManuallyUpdate; });
    Step(2);
    // Counts the checker up by hand, so that the catch-up needs only a few more rounds to be given
    // up.
    for (int step = 0; step < 9990; ++step)
        InfiniteLoopChecker::Inc();
    bool hasLobbyLoaded = false;
    InfiniteLoopChecker::GiveUp = [&] { // as the game manager does
        Context->LeaveContext();
        // The callback comes only if scenes can still load after a catch-up that was abandoned
        // halfway.
        App::AsyncSceneLoader::Instance()->Do({}, Map, [&] { hasLobbyLoaded = true; });
    };
    WaitUntil([&] { return hasLobbyLoaded; }, 3);
    EXPECT_EQ(Engine::Time::Scale(), 1);
}

TEST_F(RecoveryTest, AServerThatStaysAwayEndsInTheLobbyAfterThirtyAttempts) {
    EnterMyFirstTurn();
    Server->RefuseConnections(true);
    Server->Cut(MyPid);
    WaitUntil([&] { return IsSentToLobby(); }, 150);
    // Numbered from 0, the thirty attempts end with 29.
    EXPECT_TRUE(log.Has("=== Reconnect retry : 29 "));
    EXPECT_FALSE(log.Has("=== Reconnect retry : 30 "));
    EXPECT_EQ(MyInfo::Instance()->CheckReconnect(), MyInfo::ReconnectStateInfo::None) << "It may still run";
}

TEST_F(RecoveryTest, ABattleThatTheServerHasForgottenIsNotLookedForAgain) {
    EnterMyFirstTurn();
    Server->Forget(MyPid);
    WaitUntil([&] { return IsSentToLobby(); }, 10);
    // Here the server itself has said that there is no such battle. After attempts in vain, as in
    // the test before, the state is None instead.
    EXPECT_EQ(MyInfo::Instance()->CheckReconnect(), MyInfo::ReconnectStateInfo::NoNeedReconnect);
    Wait(8);
    EXPECT_TRUE(IsSentToLobby());
    EXPECT_FALSE(log.Has("Reconnect retry : 1"));
}

TEST_F(RecoveryTest, APlayerReadsWhyTheyWereRefusedAlthoughTheServerHangsUp) {
    EnterRatedMatch();
    // Has to be changed before the client introduces itself with it. The server then refuses and
    // hangs up right after its answer, which must not turn the refusal into a lost connection.
    MyInfo::Instance()->MatchInfo()->ArenaToken = "of yesterday";
    Server->Fail({Fault::CutAfter, "WaitingArena"});
    WaitUntil([] { return IsShown("MessageBox"); }, 10);
    Wait(8);
    // Nothing may load before the player has closed the box.
    EXPECT_TRUE(Game->Loaded.empty());
    EXPECT_FALSE(log.Has("Reconnect retry"));
    CloseTheBox();
    EXPECT_TRUE(IsSentToLobby());
}

TEST_F(RecoveryTest, ABattleWhoseSessionIsLostIsEnteredAnewOnceThePlayerHasReadSo) {
    // The scene that has to follow: a rated match leads to the lobby, while a stage is entered
    // again.
    for (const auto next : {App::GameContextType::Lobby, App::GameContextType::SingleMatchGame}) {
        const bool isMatch = next == App::GameContextType::Lobby;
        isMatch ? EnterRatedMatch() : EnterSingleMatch();
        ASSERT_TRUE(WaitForMyTurn());
        // From now on the server asks the returning player to authenticate instead of resuming,
        // which stands for a lost session.
        Server->AnswerNeedAuth();
        Server->Cut(MyPid);
        WaitUntil([] { return IsShown("MessageBox"); }, 10);
        Wait(1);
        SavePicture(isMatch ? "Recovery-6-match-lost" : "Recovery-7-stage-lost");
        EXPECT_TRUE(Game->Loaded.empty());
        CloseTheBox();
        EXPECT_EQ(std::exchange(Game->Loaded, {}), std::vector{next});
        EXPECT_EQ(MyInfo::Instance()->CheckReconnect(), MyInfo::ReconnectStateInfo::None);
    }
}

// As when the same account plays on another device.
TEST_F(RecoveryTest, WhoeverIsThrownOutAgainAndAgainAsksWhetherTheirSessionStillHolds) {
    // With Success the battle goes on; with InvalidSession the expiry handler disconnects for
    // good. Either way a single inquiry has to do for all the losses in the loop.
    for (const auto code : {::Lobby::LobbyErrors::Success, ::Lobby::LobbyErrors::InvalidSession}) {
        Practice::HttpServer service;
        service.Route("/player/1/checkNewMail", {.Body = fmt::format(R"({{"ErrorCode":{}}})", int(code))});
        bool hasExpired = false;
        const auto expire = [&] { // as the lobby does
            hasExpired = true;
            Game->Disconnect();
        };
        ::Lobby::WebClient::Instance()->Init(service.Address(), expire, [] {});
        EnterMyFirstTurn();
        for (int visits = 0; visits < 5 && !hasExpired; ++visits) {
            Server->Cut(MyPid);
            WaitForLoss();
            // Ends either way: the line is back, or the session has expired and no line will come
            // back.
            WaitUntil([&] { return hasExpired || !Session().Link.IsReconnecting; }, 20);
        }
        EXPECT_EQ(hasExpired, code != ::Lobby::LobbyErrors::Success);
        EXPECT_EQ(service.Requests().size(), 1u);
        Wait(5);
        EXPECT_EQ(Session().Link.IsConnected(), !hasExpired) << "It would throw the other out again";
    }
}

// During maintenance nobody hears of the answer.
TEST_F(RecoveryTest, WhoeverIsStillThrownOutAfterAnInquiryInVainAsksAnew) {
    Practice::HttpServer service;
    service.Route("/player/1/checkNewMail",
                  {.Body = fmt::format(R"({{"ErrorCode":{}}})", int(::Lobby::LobbyErrors::CheckingServer))});
    ::Lobby::WebClient::Instance()->Init(service.Address(), [] {}, [] {});
    EnterMyFirstTurn();
    // The answer that the service is under maintenance settles nothing, so further losses have to
    // lead to a second inquiry. Fifteen visits are the limit if none comes.
    for (int visits = 0; visits < 15 && service.Requests().size() < 2; ++visits) {
        Server->Cut(MyPid);
        WaitForLoss();
        WaitUntil([&] { return !Session().Link.IsReconnecting; }, 20);
        Wait(1.5);
    }
    EXPECT_EQ(service.Requests().size(), 2u);
}

TEST_F(RecoveryTest, ABadLineDoesNotWaitForTheLobbyService) {
    Practice::HttpServer service;
    // The answer takes nine seconds while each reconnect below gets five, so a client that waited
    // for the service would be too late.
    service.Route("/player/1/checkNewMail", {.Body = "{}", .Delay = 9});
    ::Lobby::WebClient::Instance()->Init(service.Address(), [] {}, [] {});
    EnterMyFirstTurn();
    for (int visits = 0; visits < 5; ++visits) {
        Server->Cut(MyPid);
        WaitForLoss();
        WaitUntil([&] { return !Session().Link.IsReconnecting; }, 5);
    }
    // Five losses, but no second inquiry while the first has only just been made.
    EXPECT_EQ(service.Requests().size(), 1u);
}

TEST_F(RecoveryTest, APlayerWhomTheServerDoesNotKnowSaysWhoTheyAreAndPlays) {
    EnterRatedMatch();
    // The first introduction never arrives, and the server answers that it does not know the
    // player. The client has to send WhoAmI again on the new connection.
    Server->Fail({Fault::CutBefore, "WhoAmI"});
    Server->AnswerNeedAuth();
    ASSERT_TRUE(WaitForMyTurn());
    EXPECT_TRUE(log.Has("Send WhoAmI"));
    PlayOneMoreTurn();
}

TEST_F(RecoveryTest, NoAttemptFollowsTheEndOfTheApp) {
    EnterMyFirstTurn();
    Context->OnApplicationQuit();
    // Time in which an attempt would show; quitting must neither reconnect nor load a scene.
    Wait(3);
    EXPECT_FALSE(Session().Link.IsConnected());
    EXPECT_TRUE(Game->Loaded.empty());
}

}
