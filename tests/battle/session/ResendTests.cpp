/*
 * Checks what the client sends again, keeps or gives up when answers are missing. A scripted
 * session stands in for the server: the fixture brings Black to its turn, the tests shoot or
 * leave, and calls to Resend.Recovery play the part of a restored link. Sent then shows what
 * really went out, and the arena whether the player may aim again.
 */
#include "battle/hud/screen/InGameController.h"
#include "battle/input/touch/InputHandler.h"
#include "protocol/battle/EndSingleArena.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/Surrender.pb.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/battle/support/ProbeSkill.h"

namespace {

namespace Wire = Battle::Wire;

class ResendTest : public ScriptedSessionTest {
protected:
    ResendTest() {
        Begin(ArenaBuilder::Usual().Skill(TeamType::Black, 90001));
        Wire::BeginNextTurn turn = Turn(TeamType::Black, 11);
        turn.add_black_team_mp_delta()->set_current(10);
        Receive(turn);
        Wait(2);
    }
    // Input is disabled before the release, as the arena is while a shot is pending. True means
    // that the shot went out at once.
    bool Shoot() {
        Arena().DisableInput();
        return Arena().Input().InvokeShotReleased({.Direction = {0, 0, 1}, .SpeedRate = 1});
    }
    void Answer(int serial) {
        Wire::ShotResult result = ShotBuilder(11);
        result.set_serial(serial);
        Receive(result);
    }

    const ProbeSkill::ForAllSkills probes;
};

TEST_F(ResendTest, AShotGoesOutTwiceAtMostAndThenTheAimIsGivenBack) {
    EXPECT_TRUE(Shoot());
    // The first recovery repeats the shot and input stays closed; the second sends nothing more
    // and returns the aim.
    Session->Resend.Recovery();
    EXPECT_FALSE(Arena().ShotAllowable());
    Session->Resend.Recovery();
    EXPECT_TRUE(Arena().ShotAllowable());
    EXPECT_EQ(Sent<Wire::ShotInfo>().size(), 2u);
    EXPECT_TRUE(Shoot());
    EXPECT_EQ(Sent<Wire::ShotInfo>().back().serial(), 3);
}

TEST_F(ResendTest, AShotMadeWhileReconnectingIsKeptUntilItsOwnAnswer) {
    Session->Link.IsReconnecting = true;
    EXPECT_FALSE(Shoot());
    EXPECT_TRUE(Sent<Wire::ShotInfo>().empty());
    // An answer with a foreign serial must not discard the kept shot, which the next recovery
    // still sends.
    Answer(9);
    Session->Link.IsReconnecting = false;
    Session->Resend.Recovery();
    ASSERT_EQ(Sent<Wire::ShotInfo>().size(), 1u);
    Answer(Sent<Wire::ShotInfo>()[0].serial());
    Session->Resend.Recovery();
    EXPECT_EQ(Sent<Wire::ShotInfo>().size(), 1u);
}

TEST_F(ResendTest, AKeptShotGoesOutAsItWasMadeOrNotAtAll) {
    // Another shooter, a newly pressed skill, or a turn that went to White and came back. In the
    // last case team and monster are the same again, yet the shot belongs to an earlier turn and
    // is dropped.
    const std::function<void()> meanwhile[] = {
        [&] { Arena().Input().InvokeChangeShotActor(12); },
        [&] { Hud::InGameController::Instance()->ArenaController()->OnPressActiveSkill(90001); },
        [&] {
            Receive(Turn(TeamType::White, 21));
            Wait(2);
            Receive(Turn(TeamType::Black, 11));
            Wait(2);
        },
    };
    for (const auto& happen : meanwhile) {
        Session->Link.IsReconnecting = true;
        Arena().Input().InvokeChangeShotActor(11);
        EXPECT_FALSE(Shoot());
        happen();
        Session->Link.IsReconnecting = false;
        Session->Resend.Recovery();
        EXPECT_TRUE(Sent<Wire::ShotInfo>().empty());
        EXPECT_TRUE(Arena().ShotAllowable());
        EXPECT_FALSE(Arena().IsPlayerShooting());
    }
}

TEST_F(ResendTest, AWayOutOfTheBattleIsTakenUntilItLeadsOut) {
    Hud::IArenaCommands& screen = *Hud::InGameController::Instance()->ArenaController();
    screen.OnSurrender();
    screen.OnEndMission(Common::Types::EndMissionType::Exit);
    Session->Resend.Recovery();
    EXPECT_EQ(Sent<Wire::Surrender>().size(), 2u);
    EXPECT_EQ(Sent<Wire::EndSingleArena>().size(), 2u);
    EXPECT_FALSE(Arena().ShotAllowable());
}

TEST_F(ResendTest, ASilentServerIsGivenUpFiveToSixSecondsAfterThePing) {
    Session->Pings.StartCheck();
    Wait(7);
    Receive(Sent<Wire::Ping>().at(0)); // answers the second too
    WaitUntil([&] { return Sent<Wire::Ping>().size() == 3; });
    // 4.9 s after the third ping the limit of 5 s is not reached; with the next 1.2 s it is 6.1 s,
    // past the upper bound of 6.
    Wait(4.9);
    EXPECT_TRUE(Client->Connected);
    Wait(1.2);
    EXPECT_FALSE(Client->Connected);
}

}
