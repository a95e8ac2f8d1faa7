/*
 * Plays scripted shots and directed moves on three monsters and compares position, facing and
 * speed at chosen frames. A script built with ShotBuilder gives waypoints with a frame, a place, a
 * direction and a speed; between them the move controller advances the monster by itself, and each
 * waypoint then sets it exactly. Directed moves take another path, through MoveSequence, and
 * interpolate between frames. The expected numbers assume 60 steps a second and the move data that
 * the fixture puts in.
 */
#include "battle/core/controllers/DirectingMoveController.h"
#include "battle/core/controllers/MoveController.h"
#include "engine/math/Rotation.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::MoveActiveType;

class MovementTest : public CoreTest {
protected:
    MovementTest() {
        // Round numbers make the expected speeds easy to work out. The damping grows with the
        // speed, from 1 at rest to 3 at the maximum of 20.
        ChangeData({{"MoveInfo.xml", R"(<MoveInfos xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
            <MoveInfo xsi:type="SlingInfo" Id="11" AttackSize="1.6" MaxMovingSpeed="20" MinDampingSpeed="1" MaxDampingSpeed="3"/>
            <MoveInfo xsi:type="ParabolicInfo" Id="41" AttackSize="1.6" MaxMovingSpeed="50" HeightGraphPrefabPath="effect/common:Lob"/>
        </MoveInfos>)"}});
        BuildArena(ArenaBuilder()
                       .Monster(11, TeamType::Black, 908, {0, -9})
                       .Monster(12, TeamType::Black, 909, {8, -9})
                       .Monster(21, TeamType::White, 908, {-8, 9}));
    }

    float SpeedOf(int serial) const { return ActorOf(serial).MoveController()->Speed(); }
};

TEST_F(MovementTest, EverySecondStepAfterAWaypointIsDamped) {
    Shoot(ShotBuilder(11).Way(0, {1, 0}, {0, 1}, 10).Stop(100, {1, 5}));
    EXPECT_THAT(ActorOf(11).Position(), IsAt(1, 0, 0));
    std::vector<float> speeds;
    for (int frame = 1; frame <= 4; ++frame) {
        Step();
        speeds.push_back(SpeedOf(11));
    }
    // At speed 10 the damping is 1 + 2 * 10 / 20 = 2 a second. Applied for two frames at once, it
    // takes off 2 / 30 = 0.066667. The next time it is worked out from 9.933334 and takes off
    // slightly less.
    EXPECT_THAT(speeds, Pointwise(FloatNear(1e-5f), {10.f, 9.933334f, 9.933334f, 9.866890f}));
    // A step moves by the speed it began with and is damped afterwards, so the second step still
    // covers 10 / 60.
    EXPECT_THAT(ActorOf(11).Position(), IsAt(1, 0, (10 + 10 + 9.933334f + 9.933334f) / 60));
}

TEST_F(MovementTest, WaypointsOfOneFrameAreTakenOneAfterTheOther) {
    int arrivals = 0;
    ActorOf(11).OnArrived.Add([&](Engine::Ref<Actor>) { ++arrivals; });
    Shoot(ShotBuilder(11).Way(0, {0, 0}, {0, 1}, 10).Way(3, {2, 2}, {1, 0}, 10).Stop(3, {4, 4}));
    // The waypoint and the stop share frame 3. Only the first is taken in that frame, so the shot
    // is not over until one step later, and the arrival is reported once.
    StepToFrame(3);
    EXPECT_THAT(ActorOf(11).Position(), IsAt(2, 0, 2));
    EXPECT_THAT(ActorOf(11).TowardDir(), IsAt(1, 0, 0));
    EXPECT_FALSE(Actors().IsAllEnd());
    Step();
    EXPECT_THAT(ActorOf(11).Position(), IsAt(4, 0, 4));
    EXPECT_TRUE(Actors().IsAllEnd());
    EXPECT_EQ(arrivals, 1);
}

TEST_F(MovementTest, AMonsterStoppedRightAfterAReboundKnowsWhichWayItFlew) {
    // The last leg lasts a single frame, yet its direction must replace that of the leg before the
    // rebound.
    Shoot(ShotBuilder(11).Way(0, {0, 0}, {0, 1}, 10).Way(3, {0, 1}, {1, 0}, 10).Stop(4, {1, 1}));
    StepToFrame(4);
    EXPECT_THAT(ActorOf(11).MoveController()->PrevMoveDir(), IsAt(1, 0, 0));
}

TEST_F(MovementTest, TheStrongestSlowDownCounts) {
    Shoot(ShotBuilder(11)
              .Way(0, {0, 0}, {0, 1}, 6)
              .Stop(50, {0, 5})
              .Freeze(1, 1, 0.5f)
              .Freeze(1, 1, 0.2f)
              .Freeze(2, 2, 1.5f));
    // Speed 6 is 0.1 a frame. In frame 1 the smaller factor wins, giving 0.02. In frame 2 the
    // factor 1.5 does not speed the monster up, so it adds a plain 0.1.
    Step();
    EXPECT_THAT(ActorOf(11).Position(), IsAt(0, 0, 0.02f));
    Step();
    EXPECT_THAT(ActorOf(11).Position(), IsAt(0, 0, 0.12f));
}

TEST_F(MovementTest, APushedMonsterKeepsItsFacingAndALaunchedOneTurns) {
    // Pushing comes first, while the monster still has the facing it was placed with.
    for (const auto [type, facing] : {std::pair(MoveActiveType::Pushing, glm::vec3(0, 0, -1)),
                                      std::pair(MoveActiveType::ForceGo, glm::vec3(1, 0, 0))}) {
        Shoot(ShotBuilder(11)
                  .Way(0, {0, 0}, {0, 1}, 6)
                  .Stop(5, {0, 1})
                  .Mover(21)
                  .MoveAs(5, type, 90)
                  .Way(5, {0, 9}, {1, 0}, 4)
                  .Way(30, {1, 9}, {1, 0}, 0)
                  .Mover(99)
                  .Stop(7, {0, 0}));
        StepToFrame(7);
        // The damping of 90 from MoveAs replaces that of the move data: 90 / 30 = 3 is taken off
        // at the second step, and 4 - 3 = 1. The next damping would go below zero and is stopped
        // at 0.
        EXPECT_NEAR(SpeedOf(21), 1, 0.001) << "by its own damping";
        StepToFrame(12);
        EXPECT_EQ(SpeedOf(21), 0);
        EXPECT_THAT(ActorOf(21).TowardDir(), IsAt(facing.x, 0, facing.z));
        StepToRest();
        // Damped to a halt, it is still well short of x 1, and the waypoint at frame 30 sets it
        // there.
        EXPECT_THAT(ActorOf(21).Position(), IsAt(1, 0, 9));
    }
}

TEST_F(MovementTest, ALobRisesAndLandsOnItsWaypoint) {
    Shoot(ShotBuilder(12).Way(0, {8, -9}, {0, 1}, 20).Stop(30, {8, 1}));
    StepToFrame(15);
    EXPECT_GT(ActorOf(12).Position().y, 3);
    // Halfway through the 30 frames it has covered half of the way from -9 to 1 on the ground,
    // while it is high in the air.
    EXPECT_NEAR(ActorOf(12).Position().z, -4, 0.001);
    StepToFrame(30);
    EXPECT_THAT(ActorOf(12).Position(), IsAt(8, 0, 1));
}

TEST_F(MovementTest, UnsoundScriptsEndAllTheSame) {
    const ShotBuilder scripts[] = {
        ShotBuilder(11).Stop(0, {5, 5}),                                      // too short to be a movement
        ShotBuilder(11).Mover(21).Stop(1, {0, 5}).Stop(2, {0, 5}),            // nothing for the shooter
        ShotBuilder(11).Way(0, {0, -9}, {NAN, 1}, INFINITY).Stop(9, {0, -9}), // no sound speed
        ShotBuilder(12).Way(0, {8, 0}, {0, 1}, 9).Way(2, {8, 1}, {0, 1}, 9),  // a lob that keeps its speed,
        ShotBuilder(12).Stop(5, {8, 1}).Stop(6, {8, 1}), // and flies before its first waypoint
    };
    for (const auto& script : scripts) {
        Play(script);
        EndTurn();
        // Whatever the script, monster 11 has to end where it started; not even the place of the
        // too short one is taken over.
        EXPECT_THAT(ActorOf(11).Position(), IsAt(0, 0, -9));
    }
    EXPECT_THAT(ActorOf(12).Position(), IsAt(8, 0, 1));

    // The summoner has no move controller, so the script is turned down with an error.
    ActorOf(BlackSummoner).Go(scripts[0]);
    ExpectError("moveCont is null Id : 1");
}

TEST_F(MovementTest, ATimedTurnLocksTheDirection) {
    Actor& monster = ActorOf(11);
    monster.RotateInSeconds(LookRotation({1, 0, 0}), 0.2f);
    monster.Rotate(LookRotation({-1, 0, 0}));
    // The facing jumps to its goal at once, although the turn takes 0.2 s, and other turns are
    // ignored until that time is over.
    EXPECT_THAT(monster.TowardDir(), IsAt(1, 0, 0));
    // Facing +x, 2 forward is +x and 1 to the right is -z. The height of 5 is dropped.
    EXPECT_THAT(monster.GetOffset({Common::Types::OffsetType::Local, 1, 5, 2}), IsAt(2, 0, -1));
    Wait(0.25);
    monster.Rotate(LookRotation({-1, 0, 0}));
    EXPECT_THAT(monster.TowardDir(), IsAt(-1, 0, 0));
}

TEST_F(MovementTest, WhoAimsAtItselfKeepsItsFacing) {
    Actor& healer = ActorOf(21);
    // The direction to itself has no length and so cannot give a facing.
    healer.RotateToTarget(&healer.Owner(), 0.1f);
    EXPECT_THAT(healer.TowardDir(), IsAt(0, 0, -1));
}

TEST_F(MovementTest, AScriptedMoveGoesEvenlyFromStepToStep) {
    std::vector<int> frames;
    const auto note = [&] { frames.push_back(Frame()); };
    Actor& monster = ActorOf(11);
    monster.DirectingMoveController()->MoveSequence(
        {{.StartFrame = 10, .EndFrame = 20, .Target = &ActorOf(21).Owner()},
         {.StartFrame = 22, .EndFrame = 22, .Position = {3, 0, 3}}},
        note, note);
    StepToFrame(15);
    // Frame 15 is halfway from (0, -9) to the target at (-8, 9).
    EXPECT_THAT(monster.Position(), IsAt(-4, 0, 0));
    Actors().RemoveMonster(21);
    StepToFrame(22);
    EXPECT_THAT(monster.Position(), IsAt(-8, 0, 9)) << "where the target was last seen";
    Step();
    EXPECT_THAT(monster.Position(), IsAt(3, 0, 3));
    // The callbacks come at the start of the first step and one frame after its end at 20.
    EXPECT_THAT(frames, ElementsAre(10, 21));
}

TEST_F(MovementTest, WhoIsAlreadyWhereAScriptedMoveLeadsKeepsItsFacing) {
    Actor& monster = ActorOf(21);
    monster.DirectingMoveController()->MoveSequence(
        {{.StartFrame = 1, .EndFrame = 5, .Position = monster.Position()}});
    StepToFrame(7);
    EXPECT_THAT(monster.TowardDir(), IsAt(0, 0, -1));
}

TEST_F(MovementTest, AScriptedMoveComesToItsEndWhenManyFramesAreCaughtUpWithAtOnce) {
    Battle::DirectingMoveController& mover = *ActorOf(11).DirectingMoveController();
    mover.MoveSequence({{.StartFrame = 10, .EndFrame = 20, .Position = {3, 0, 3}},
                        {.StartFrame = 30, .EndFrame = 40, .Position = {5, 0, 5}},
                        {.StartFrame = 50, .EndFrame = 60, .Position = {-2, 0, 1}}});
    // Calls the mover for 61 frames in a row without a world step in between, so it must not
    // depend on one to finish each part.
    for (int frame = 1; frame <= 61; ++frame)
        mover.FixedUpdate(frame);
    EXPECT_THAT(ActorOf(11).Position(), IsAt(-2, 0, 1));
}
