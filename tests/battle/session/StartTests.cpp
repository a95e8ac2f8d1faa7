/*
 * Tests the way from the server's first answer to the first turn: which request follows the
 * welcome, how the clock and the player's id are set, and what happens when a battle cannot be
 * found or built. StartTest opens a session but does not begin the arena, so a test chooses itself
 * which messages come first. Most checks look at the last message that the client sent. MyInfo is
 * a shared instance, and tests set its match type with PrepareBattle before the server's answer
 * arrives.
 */
#include "battle/core/world/FrameController.h"
#include "battle/session/handlers/ArenaController.h"
#include "engine/base/Clock.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/link/dispatch/IDispatcher.h"
#include "online/player/MyInfo.h"
#include "online/service/models/MatchModels.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ArenaReady.pb.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/AuthResponse.pb.h"
#include "protocol/battle/ChangeMp.pb.h"
#include "protocol/battle/ReconnectResult.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/ReservedMatch.pb.h"
#include "protocol/battle/TeamInfo.pb.h"
#include "protocol/battle/WaitingArena.pb.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/support/HeardEvents.h"
#include "ui/popups/MessageBox.h"

namespace {

using namespace Engine;
namespace Wire = Battle::Wire;
using Common::Types::ArenaMatchType;
using Events::EventAttributeType;
using Lobby::MyInfo;

class StartTest : public ScriptedSessionTest {
protected:
    StartTest() { Open(); }

    // A positive secondsBehind puts the server's time before the client's: with 3.5 the message
    // names a moment 3.5 seconds ago.
    static Wire::AuthResponse Welcome(double secondsBehind = 0) {
        Wire::AuthResponse welcome;
        welcome.set_pid(99);
        welcome.set_utc_server_time(
            Common::Protocol::ToTickDate(Clock::UtcNow() - TimeSpan::FromSeconds(secondsBehind)));
        return welcome;
    }
    void ExpectABoxThatLeadsToTheLobby() {
        // Scenes loaded earlier are forgotten first, so that the comparison below sees just the
        // one that closing the box leads to. The box is destroyed by hand, or the next use of this
        // helper could find the old one.
        Game->Loaded.clear();
        Wait(0.5);
        Get<UI2::MessageBox>("MessageBox")->OnCloseButtonClick();
        SceneObject::Destroy(Find("MessageBox"));
        EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
        EXPECT_EQ(me.CheckReconnect(), MyInfo::ReconnectStateInfo::NoNeedReconnect);
    }

    MyInfo& me = *MyInfo::Instance();
};

TEST_F(StartTest, TheMatchTypeChoosesTheRequest) {
    using enum ArenaMatchType;
    for (const auto& [type, request] : {std::pair{Single, "SingleMatch"},
                                        {Mission, "StartSingleArena"},
                                        {AIMatch, "StartSingleArena"},
                                        {ELO, "ReservedMatch"},
                                        {ElixirMatch2, "ReservedMatch"}}) {
        me.PrepareBattle(type, std::make_shared<Lobby::MatchInfo>(Lobby::MatchInfo{.ArenaToken = "ticket"}));
        Receive(Welcome());
        EXPECT_EQ(Common::Protocol::NameOf(*Client->Messages.back()), request);
    }
    EXPECT_EQ(Sent<Wire::ReservedMatch>().back().arena_token(), "ticket");
    EXPECT_EQ(me.Pid, 99);

    Receive(Welcome()); // the connection was lost before the server had let them in
    // The loop sent two of these, for ELO and ElixirMatch2, and the repeated welcome sends the
    // third. After the arena has come, another welcome must leave the count at three and show a
    // box instead.
    EXPECT_EQ(Sent<Wire::ReservedMatch>().size(), 3u);
    Receive(ArenaBuilder::Usual()); // now the ticket is used up
    Receive(Welcome());
    EXPECT_EQ(Sent<Wire::ReservedMatch>().size(), 3u);
    EXPECT_TRUE(IsShown("MessageBox"));
}

TEST_F(StartTest, TheFirstAnswerSetsTheClock) {
    me.PrepareBattle(ArenaMatchType::Single);
    Clock::Set(DateTime(2026, 1, 1));
    Receive(Welcome(3.5));
    Receive(Welcome(60));
    // The first answer was 3.5 seconds behind and the second 60. The difference has to stay at
    // 3.5, so later answers do not move the clock.
    EXPECT_NEAR(Battle::FrameController::Instance()->ServerUtcDiffSeconds, 3.5, 0.05);
}

TEST_F(StartTest, WhoeverTheServerDoesNotKnowKeepsTheirIdAndAsksForTheBattle) {
    me.PrepareBattle(ArenaMatchType::Single);
    Wire::AuthResponse doubtful;
    doubtful.set_error_code(1);
    Receive(doubtful);
    // An answer with an error code brings no usable id, so the one from before stays, yet the
    // request for the battle is still sent.
    EXPECT_EQ(me.Pid, MyPid);
    EXPECT_EQ(Client->Messages.size(), 1u);
}

// Of a stage the server may mean the battle before: it has no token to tell them apart.
TEST_F(StartTest, OnlyAMatchThatTheServerFindsIsNotJoinedAnew) {
    using enum ArenaMatchType;
    for (const auto& [type, result, request] : {std::tuple{ELO, Wire::Success, "RequestArenaInfo"},
                                                {ELO, Wire::NotFound, "WhoAmI"},
                                                {ELO, Wire::NeedAuth, "WhoAmI"},
                                                {Single, Wire::Success, "WhoAmI"},
                                                {Mission, Wire::Success, "WhoAmI"},
                                                {AIMatch, Wire::Success, "WhoAmI"}}) {
        me.PrepareBattle(type);
        Wire::ReconnectResult answer;
        answer.set_result(result);
        Session->Dispatcher->GoBackTo(-2); // nothing has come yet, but the answer counts here
        Receive(answer);
        EXPECT_EQ(Common::Protocol::NameOf(*Client->Messages.back()), request);
    }
}

TEST_F(StartTest, TheFirstManaMayBeToldBeforeTheArena) {
    Wire::ChangeMp mana;
    mana.set_current(7);
    Receive(mana);
    // The mana arrived when there was no arena to hold it. It has to be kept until the arena is
    // built, which happens here.
    Begin();
    EXPECT_EQ(Arena().GetMp(), 7);
}

TEST_F(StartTest, AFirstTurnThatHasBegunInACatchUpIsNotAskedForAgain) {
    Receive(Wire::StartRecovery());
    Receive(Wire::TeamInfo());
    Receive(ArenaBuilder::Usual());
    Receive(Turn(TeamType::Black, 11));
    Receive(Wire::WaitForRecovery());
    WaitUntil([&] { return !Sent<Wire::ArenaReady>().empty(); }, 10);
    // The first turn came within the catch-up, so asking for the next turn must not send a second
    // ArenaReady.
    Session->NextTurn.AskAgain();
    EXPECT_EQ(Sent<Wire::ArenaReady>().size(), 1u);
}

TEST_F(StartTest, ABattleThatCannotBeBuiltEndsInTheLobby) {
    Wire::WaitingArena waiting;
    waiting.set_error_code(3);
    Receive(waiting);
    // Error code 3 shows no box, while code 1 ends the attempt with one.
    EXPECT_FALSE(IsShown("MessageBox"));
    waiting.set_error_code(1);
    Receive(waiting);
    ExpectABoxThatLeadsToTheLobby();

    ArenaBuilder open = ArenaBuilder::Usual();
    // One wall is taken out of an otherwise usual arena, which is enough to make it impossible to
    // build.
    open.Info.mutable_walls()->RemoveLast();
    Receive(open.Info);
    ExpectABoxThatLeadsToTheLobby();

    // Turn and shot messages may still arrive after the failed build. They must do no harm, and
    // the result after them still leads to the lobby.
    Receive(Wire::BeginNextTurn());
    Receive(Wire::ShotResult());
    EXPECT_TRUE(Arena().IsBetweenPlays());
    Receive(Wire::ArenaResult());
    ExpectABoxThatLeadsToTheLobby();
}

TEST_F(StartTest, WhiteIsIntroducedFirstAndIsReadyOnlyAfterTheCountdown) {
    HeardRecords<EventAttributeType::OnArenaMatchResult, Events::OnArenaMatchResultParam> versus;
    Wire::TeamInfo team;
    team.set_team(Wire::White);
    Receive(team);
    ArenaBuilder arena = ArenaBuilder::Usual();
    arena.Info.set_room_id(31);
    arena.Side(TeamType::White).set_nick_name("Me");
    arena.Side(TeamType::White).set_elo(640);
    Receive(arena.Info);
    Wait(8);
    // The team message named White, so the name and the rating are taken from White's side of the
    // arena.
    EXPECT_EQ(versus.Last().MyUserInfo.Name, "Me");
    EXPECT_EQ(me.Elo(), 640);
    EXPECT_TRUE(Sent<Wire::ArenaReady>().empty());

    Arena().CountDownFinish();
    Wait(8);
    ASSERT_EQ(Sent<Wire::ArenaReady>().size(), 1u);
    EXPECT_EQ(Sent<Wire::ArenaReady>()[0].room_id(), 31);
}

TEST_F(StartTest, OnlyAStrongerDeckInARatedMatchEarnsGold) {
    using enum ArenaMatchType;
    for (const auto& [type, gap, row] :
         {std::tuple{ELO, 7, 4}, {ELOWithAi, 9, 9}, {ELO, 0, 0}, {ELO, -9, 0}, {FriendlyMatch, 7, 0}}) {
        me.PrepareBattle(type);
        Wire::ArenaInfo::TeamContext mine, enemy;
        // The player's levels sit in a monster and the opponent's in a skill, so both kinds of
        // card have to count. With a gap of 7 the decks stand at 10 and 17, and a rated match
        // gives row 4. LevelGap therefore holds a table row and not the difference itself.
        mine.add_monsters()->set_level(10);
        enemy.add_skills()->set_level(10 + gap);
        EXPECT_EQ(Net::ArenaController::GetGapInfo(mine, enemy).LevelGap, row) << gap;
    }
}

}
