/*
 * Checks how a model's rotation and scale, and the time scale of the whole game, change over time.
 * Rotation and scale motions are started on one bare scene object, left to run for a while and
 * then read back from its transform. The later tests use the shared motion and frame controllers
 * instead, which act together on the one global time scale, so slow motion and replay speed are
 * judged by their combined result.
 */
#include "battle/core/looks/RotationController.h"
#include "battle/core/looks/ScaleController.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/MotionAnimationController.h"
#include "engine/math/Rotation.h"
#include "tests/presentation/PresentationTest.h"
#include "tests/support/CaughtLog.h"

using namespace Battle;
using Engine::Curve;
using Engine::SceneObject;

namespace {

class Body final : public Engine::Component {};

class ModelMotionTest : public PresentationTest {
protected:
    float Scale() const { return Model->Transform.LocalScale().x; }

    // Model comes before Rotation because members are built in this order and Rotation needs a
    // component on it. The optionals let a test destroy the controllers while their motions still
    // run.
    Engine::Ref<SceneObject> Model = SceneObject::Create("Model");
    std::optional<RotationController> Rotation{std::in_place, Model->Add<Body>()};
    std::optional<ScaleController> Scaling{std::in_place};
    const glm::quat Right = Engine::About({0, 1, 0}, 90);
    // Pairs of time and factor: the size doubles at 0.1 s and is back at 0.2 s.
    const Curve Punch = Curve::Parse("0 1, 0.1 2, 0.2 1");
};

}

TEST_F(ModelMotionTest, TheTiltGrowsUpTheArenaAndIsMirroredForWhite) {
    const struct {
        TeamType Viewer;
        float Top, Z, Tilt;
    } cases[] = {{TeamType::Black, 20, 0, 20},
                 {TeamType::Black, 20, 30, 35},
                 {TeamType::White, 20, 30, 360 - 35},
                 {TeamType::Black, -20, 5, 10}};
    // The angle goes from 10 at the bottom to 30 at the top and is not clamped. At z 30 in an
    // arena from -20 to 20 the share is 50 / 40 = 1.25, so 10 + 1.25 * 20 = 35. When top and
    // bottom coincide the lower angle is used instead of a division by zero.
    for (const auto& each : cases) {
        LookAs(each.Viewer);
        Rotation->InitPrecontroller(each.Top, -20, 10, 30);
        Model->Transform.SetWorldPosition({0, 0, each.Z});
        Rotation->Rotate({1, 0, 0, 0}, Model);
        EXPECT_NEAR(Model->Transform.LocalEuler().x, each.Tilt, 0.01);
    }
}

TEST_F(ModelMotionTest, ANewTurnEndsTheOneThatRuns) {
    Rotation->RotateInSeconds(Right, 1, Model);
    Wait(0.5);
    EXPECT_NEAR(Model->Transform.LocalEuler().y, 45, 3);
    // Even a curve that cannot turn the model stops the turn in progress, which is why the angle
    // stays near 45.
    Rotation->RotateByCurve(Model, Right, Curve::Parse("0 1"), 1); // too few keys to turn by
    Wait(1);
    EXPECT_FALSE(Rotation->IsRotating());
    EXPECT_NEAR(Model->Transform.LocalEuler().y, 45, 3);

    Engine::Time::SetScale(0);
    Step();
    // A turn of 0 seconds is done within the call, so it works even while time stands still.
    Rotation->RotateInSeconds(Right, 0, Model);
    EXPECT_THAT(Model->Transform.Forward(), IsAt(1, 0, 0));
}

TEST_F(ModelMotionTest, PunchesDoNotAddUpAndAFreezeSlowsThem) {
    Model->Transform.SetLocalScale(3);
    Scaling->Scale(Punch, Model, ScaleType::Hit);
    Wait(0.08);
    // The second punch must start from the resting size 3, not from the swollen one, so its peak
    // is 3 * 2 = 6. At a fifth of the speed it takes 1 s instead of 0.2 s, and is over after 0.42
    // + 0.7 s.
    Scaling->Scale(Punch, Model, ScaleType::Hit);
    Scaling->SetFreezeSpeed(0.2f);
    Wait(0.42);
    EXPECT_NEAR(Scale(), 6, 0.05);
    Wait(0.7);
    EXPECT_EQ(Scale(), 3);
}

TEST_F(ModelMotionTest, ASizeChangeThatIsCutOffLeavesOneOfItsEnds) {
    for (const bool toEnd : {false, true}) {
        Scaling->ScaleByCurveZeroToOne(Curve::Straight(0, 0, 1, 1), Model, glm::vec3(1), glm::vec3(3), true,
                                       ScaleType::Skill);
        Wait(0.5);
        EXPECT_NEAR(Scale(), 2, 0.1);
        Scaling->ForceEnd(ScaleType::Skill, toEnd);
        Step(2);
        EXPECT_EQ(Scale(), toEnd ? 3 : 1);
    }
}

TEST_F(ModelMotionTest, MotionsEndQuietlyWithTheirActor) {
    Rotation->RotateInSeconds(Right, 1, Model);
    Scaling->Scale(Punch, Model, ScaleType::Hit);
    const CaughtLog log;
    // Both motions are still under way here, and nothing may be logged when their controllers and
    // then the model disappear.
    Rotation.reset();
    Scaling.reset();
    SceneObject::Destroy(Model);
    Wait(0.3);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(ModelMotionTest, SlowMotionRunsInRealTimeAndStaysWhereItEnds) {
    const auto motions = MotionAnimationController::Instance();
    const auto cut = motions->Animate("FinalBlow", 0.5f);
    Wait(0.6);
    EXPECT_TRUE(cut->IsEnd());
    // Running out of its given time leaves the scale as it was, whereas SetEnd below brings it
    // back to 1.
    EXPECT_FLOAT_EQ(Engine::Time::Scale(), 0.15f);

    motions->Animate("FinalBlow")->SetEnd();
    Step(2);
    EXPECT_EQ(Engine::Time::Scale(), 1);

    const CaughtLog log;
    EXPECT_TRUE(motions->Animate("Nothing")->IsEnd());
    EXPECT_TRUE(log.Has("MotionAnimation curve not found, Id : Nothing"));
}

TEST_F(ModelMotionTest, WhoWatchesAReplayKeepsTheirSpeedInSlowMotion) {
    const auto clock = FrameController::Instance();
    clock->SpeedUp(2);
    const auto blow = MotionAnimationController::Instance()->Animate("FinalBlow"); // of 1.4 s
    Wait(0.3);
    // The replay speed multiplies the curve: 2 * 0.15 = 0.3.
    EXPECT_FLOAT_EQ(Engine::Time::Scale(), 0.3f);
    clock->SpeedUp(0);
    Wait(5);
    EXPECT_EQ(Engine::Time::Scale(), 0);
    EXPECT_FALSE(blow->IsEnd());
    clock->SpeedUp(2);
    EXPECT_FLOAT_EQ(Engine::Time::Scale(), 0.3f);
    // The motion also runs at the replay speed. 0.3 s and 0.5 s at double speed make 1.6 s, enough
    // for its 1.4 s, and the 5 s of pause do not count.
    Wait(0.5);
    EXPECT_TRUE(blow->IsEnd());
    EXPECT_EQ(Engine::Time::Scale(), 2);
}

TEST_F(ModelMotionTest, SlowMotionByFramesWaitsForItsFrame) {
    LoadGameData({{"AnimationCurves.xml", R"(<AnimationCurves>
        <MotionAnimation Id="Dip" Curve="0 0.5 straight, 10 1 straight"/></AnimationCurves>)"}});
    const auto clock = FrameController::Instance();
    // With the clock disabled, FrameCount is set by hand below. The curve starts at frame 20, so
    // frame 26 is 6 frames in: 0.5 + 6 * 0.05 = 0.8.
    clock->SetEnabled(false);
    const auto dip = MotionAnimationController::Instance()->AnimateInFrame("Dip", 20);
    for (const auto [frame, scale] : {std::pair(19, 1.f), {20, 0.5f}, {26, 0.8f}, {31, 1.f}}) {
        EXPECT_FALSE(dip->IsEnd());
        clock->FrameCount = frame;
        Step();
        EXPECT_FLOAT_EQ(Engine::Time::Scale(), scale);
    }
    EXPECT_TRUE(dip->IsEnd());
}
