/*
 * Tests the objects that carry missiles, effects and lines through the arena, by calling their
 * updates directly with a coarse fixed step. The callbacks write a name and the step number into
 * one shared list, so a test can compare the whole course of a flight with a few strings. Places
 * are read from the scene nodes that the movers create, and leaks are found by counting the
 * effects still playing. The last test builds lists of dash steps and checks their frames without
 * running them.
 */
#include "battle/core/movers/LaserHider.h"
#include "battle/core/movers/MoveDirectors.h"
#include "battle/core/movers/MoveLiner.h"
#include "battle/core/movers/MoveTargetPositionWithMissileInfo.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/movers/OwnerFollowerWithBaseHitInfo.h"
#include "battle/core/movers/ParabolicMissile.h"
#include "battle/core/movers/SlingMissile.h"
#include "battle/core/movers/TargetLineRenderer.h"
#include "engine/draw/Material.h"
#include "engine/scene/Time.h"
#include "engine/world/LineGraphic.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "tests/battle/support/PlacedActorsTest.h"

namespace {

using namespace Battle;
using namespace Battle::Movers;
using namespace Engine;
using testing::ElementsAre;
namespace Records = Common::StaticData::Action;

// An eighth of a second is exact in binary, so sums of it meet times such as 0.25 and 0.5 without
// rounding errors.
constexpr float Tick = 0.125f;
constexpr const char* Lasting = "Fire.Missile"; // an effect that plays until it is detached

MoveParams Speeds(std::initializer_list<Records::MoveParamInfo> steps) {
    MoveParams list;
    for (const auto& step : steps)
        list.push_back(std::make_shared<Records::MoveParamInfo>(step));
    return list;
}

class MoverTest : public PlacedActorsTest {
protected:
    MoverTest() {
        OpenArena();
        Shooter = Stand(910, Black, {0, 0});
        Enemy = Stand(910, White, {0, 12});
    }

    // The effects that were started since `First` was taken, and still play.
    int LiveEffects() const { return PlayingEffects(First); }
    // Attaches and detaches one effect just to learn the current serial. Those started later have
    // higher numbers, so First leaves out whatever played before.
    void CountEffectsFromNow() {
        const auto manager = Presentation::EffectManager::Instance();
        const int serial = manager->Attach(&Shooter->Owner(), Common::StaticData::VAHeader(Lasting));
        manager->Detach(serial);
        First = serial + 1;
    }
    // A callback that notes its name and the step that it came in.
    auto Note(std::string name) {
        return [this, name](auto&&...) { Calls.push_back(fmt::format("{} {}", name, Steps)); };
    }
    // Some movers also want the frame number in Update and others only the time, and the right
    // call is chosen at compile time. Steps runs on through several calls, so the noted numbers
    // count from the start of the test unless it resets them.
    template <class Mover>
    void Run(Mover& mover, int steps) {
        for (int i = 0; i < steps; ++i) {
            ++Steps;
            if constexpr (requires { mover.Update(Tick, Steps); })
                mover.Update(Tick, Steps);
            else
                mover.Update(Tick);
        }
    }
    // The youngest of that name below the actor.
    static glm::vec3 PlaceOfNode(Engine::Ref<Actor> actor, const std::string& name) {
        glm::vec3 place{};
        // Looks at direct children only, and the last match wins. Without a match the result is
        // the origin, so an expectation of (0, 0) would not prove that the node exists.
        for (const auto child : actor->Owner().Children())
            if (child->Name() == name)
                place = child->Transform.WorldPosition();
        return place;
    }

    Engine::Ref<Actor> Shooter, Enemy;
    std::vector<std::string> Calls;
    int Steps = 0;
    int First = 0;
};

TEST_F(MoverTest, SpeedsAddUpAndOneIsTakenInAStep) {
    // Four steps at 20 make 4 * 2.5 = 10, and then the -20 brings the speed to 0 for the rest.
    MoveParamApplier stopping(Speeds({{0, 20}, {0.5f, -20}}));
    Run(stopping, 8);
    EXPECT_FLOAT_EQ(stopping.GetMovedDistance(), 10);

    // The second entry is taken only in the second step, although both are due at once: 8 * 0.125
    // + 16 * 0.125 = 3.
    MoveParamApplier twoAtOnce(Speeds({{0, 8}, {0, 8}}));
    Run(twoAtOnce, 2);
    EXPECT_FLOAT_EQ(twoAtOnce.GetMovedDistance(), 3);
}

TEST_F(MoverTest, AFollowerShowsAfterItsDashAndTravelsFromItsOwner) {
    const auto info = std::make_shared<Records::DistanceHitInfo>();
    info->StartTime = info->MovingTime = 0.25f;
    info->TotalProcessTime = 1;
    info->Offset->X = 3;
    info->EffectPath = Lasting;
    OwnerFollowerWithBaseHitInfo follower(Shooter, &Shooter->Owner(), info, 0.25f,
                                          MoveParamApplier(Speeds({{0, 8}})));
    follower.OnRotateModel = Note("turn");
    follower.OnStart = Note("start");
    follower.OnEffectAttach = Note("effect");
    follower.OnFinish = Note("finish");
    CountEffectsFromNow();

    follower.Follow(Forward, false);
    Run(follower, 5);
    // The offset gives the 3 to the side. It travels 1 a step from step 4 on, which makes 2
    // forward by step 5.
    EXPECT_THAT(PlaceOfNode(Shooter, "follow"), IsAt(3, 2));
    EXPECT_EQ(LiveEffects(), 1);
    // Following anew ends the first run at once, hence "finish 5" and no live effect. With the
    // last argument false the second run attaches none.
    follower.Follow(Forward, false, false);
    EXPECT_EQ(LiveEffects(), 0);
    Run(follower, 10);

    EXPECT_THAT(Calls,
                ElementsAre("turn 2", "start 4", "effect 4", "finish 5", "turn 7", "start 9", "finish 13"));
}

class StraightMissileTest : public MoverTest {
protected:
    StraightMissileTest() {
        Info->MoveParams = Speeds({{0, 32}}); // 4 in a step
        Info->EffectPath = Lasting;
    }
    MoveTargetPositionWithMissileInfo Make(Engine::Ref<Actor> owner) {
        MoveTargetPositionWithMissileInfo missile(&owner->Owner(), Info, 0);
        missile.OnEffectAttach = Note("effect");
        missile.OnMissileActivate = Note("launch");
        missile.OnArrived = Note("arrive");
        missile.OnFinished = Note("finish");
        return missile;
    }

    const std::shared_ptr<Records::MissileInfo> Info = std::make_shared<Records::MissileInfo>();
};

TEST_F(StraightMissileTest, ItsSplashStaysWhereItOvershotWhileTheOwnerMovesOn) {
    Info->StartTime = Info->ActivateTime = 0.25f;
    Info->SplashInfos = {std::make_shared<Records::SplashInfo>()};
    Info->SplashInfos[0]->TotalProcessTime = 0.5f;
    auto missile = Make(Shooter);

    missile.Go({10, 0, 0}, false);
    // Launched in step 4, it covers 4, 8 and 12 in steps 4 to 6. It arrives when it has passed 10,
    // and keeps the 12 it has really reached.
    Run(missile, 6);
    // The node that holds the splash is a child of the shooter, so it would be dragged along to z
    // -8 if its place in the world were not kept.
    Shooter->SetPosition({0, 0, -8});
    Run(missile, 4);

    EXPECT_THAT(Calls, ElementsAre("effect 2", "launch 4", "arrive 6", "finish 9"));
    EXPECT_THAT(missile.ArrivePoisition(), IsAt(12, 0));
    EXPECT_THAT(PlaceOfNode(Shooter, "hold"), IsAt(12, 0));
    EXPECT_FALSE(missile.Active());
}

TEST_F(StraightMissileTest, OneThatFollowsAnActorArrivesAtItsFrameEvenIfThatIsGone) {
    auto missile = Make(Shooter);
    // The 3 is the number of the step to arrive in, compared with the one that Run hands to
    // Update. There is no splash, so it finishes in that same step.
    missile.Go(&Enemy->Owner(), 3, false);
    Run(missile, 1);
    Actors().RemoveMonster(Enemy);
    Run(missile, 4);

    EXPECT_THAT(Calls, ElementsAre("effect 1", "launch 1", "arrive 3", "finish 3"));
}

TEST_F(StraightMissileTest, FixedAxesAreMirroredForWhiteAndATargetRightBelowIsReached) {
    // NaN leaves an axis free: x stays at the 7 of the owner, while y is fixed at 2 and z at 5,
    // turned to -5 for White. The target then lies straight below, at no distance on the ground,
    // and must still be reached.
    Info->FixedWorldOffset = std::make_shared<Records::FixedOffsetInfo>(NAN, 2, 5);
    Enemy->SetPosition({7, 0, 12});
    auto missile = Make(Enemy);

    missile.Go({7, 0, -5}, false);
    Run(missile, 1);

    EXPECT_EQ(missile.ArrivePoisition(), glm::vec3(7, 2, -5));
}

TEST_F(StraightMissileTest, ARestartLeavesNoEffectBehind) {
    auto missile = Make(Shooter);
    CountEffectsFromNow();
    for (int run = 0; run < 3; ++run) {
        // Each Go comes while the previous missile is still flying, so it has to detach that one's
        // effect itself.
        missile.Go({10, 0, 0}, false);
        Run(missile, 1);
        EXPECT_EQ(LiveEffects(), 1);
    }
    Run(missile, 3);
    EXPECT_EQ(LiveEffects(), 0);
}

class HomingMissileTest : public MoverTest {
protected:
    HomingMissileTest() {
        Info->ShotDirection = {1, 0};
        Info->HomingStartTime = 0.25f;
        Info->RotateSpeed = 6;
        Info->MoveParams = Speeds({{0, 16}});
        Info->EffectPath = Lasting;
        Missile.OnArrived = [this](auto&, Engine::Ref<SceneObject> target, float damage) {
            Calls.push_back(fmt::format("{} {}", target ? "hit" : "miss", damage));
        };
    }
    void Fire(TeamType team = Black) { Missile.Go(&Shooter->Owner(), &Enemy->Owner(), 7, false, 0, team); }
    static glm::vec3 Place() { return Find("Sky/curved")->Transform.WorldPosition(); }

    const std::shared_ptr<Records::CurvedMissileInfo> Info = std::make_shared<Records::CurvedMissileInfo>();
    const Engine::Ref<SceneObject> Sky = SceneObject::Create("Sky");
    MoveTargetWithCurvedMissileInfo Missile{Info, Sky};
};

TEST_F(HomingMissileTest, ItLaunchesOnlyPastItsStartTimeAndMirroredForWhite) {
    Info->StartTime = 0.25f;
    Fire(White);
    Run(Missile, 2);
    // Two steps are exactly the 0.25 s of StartTime, and the missile still waits. The third
    // carries it 2 units along the shot direction, with x turned round for White.
    EXPECT_THAT(Place(), IsAt(0, 0));
    Run(Missile, 1);
    EXPECT_THAT(Place(), IsAt(-2, 0));
}

TEST_F(HomingMissileTest, ItBendsToItsTargetHoweverItTurnsAndHoweverHighItStarts) {
    Info->StartOffset->Y = 5;
    for (const bool turnsModel : {true, false}) {
        Info->IsRotateModel = turnsModel;
        CountEffectsFromNow();
        Fire();
        Run(Missile, 40);
        // The distance is taken on the ground only, since the missile starts 5 above it. The
        // margin of 2 is what it travels in one step.
        EXPECT_LE(glm::distance(glm::vec2(Place().x, Place().z), {0, 12}), 2);
        EXPECT_EQ(LiveEffects(), 0);
    }
    EXPECT_THAT(Calls, ElementsAre("hit 7", "hit 7"));
}

TEST_F(HomingMissileTest, ItArrivesAlsoWhenEachFrameCouldCarryItAllTheWay) {
    for (const bool turnsModel : {true, false}) {
        Info->IsRotateModel = turnsModel;
        Fire();
        for (int frame = 0; frame < 10; ++frame)
            Missile.Update(2);
    }
    EXPECT_THAT(Calls, ElementsAre("hit 7", "hit 7"));
}

TEST_F(HomingMissileTest, WithoutTargetAndParentItStillArrivesAfterTwoSeconds) {
    Fire();
    Run(Missile, 3);
    Actors().RemoveMonster(Enemy);
    // This destroys the parent of the missile's node too, so the flight can rely on neither object
    // from here on.
    SceneObject::Destroy(Sky);
    Run(Missile, 16);
    // The 16 steps are exactly 2 s, and only the step after them ends the flight. Without a target
    // the callback gets null but still the damage.
    EXPECT_TRUE(Missile.Active());
    Run(Missile, 1);
    EXPECT_THAT(Calls, ElementsAre("miss 7"));
}

TEST_F(HomingMissileTest, OneThatStopsOnItsWayHasArrived) {
    // Three ways to have no speed: no entries at all, an entry of 0, and 8 that is cancelled by
    // -8. Each would leave a missile that waits to get near its target hanging in the air.
    for (const MoveParams& steps : {Speeds({}), Speeds({{0.5f, 0}}), Speeds({{0, 8}, {0.5f, -8}})}) {
        Info->MoveParams = steps;
        Fire();
        Run(Missile, 10);
        EXPECT_FALSE(Missile.Active());
    }
    EXPECT_THAT(Calls, ElementsAre("hit 7", "hit 7", "hit 7"));
}

TEST_F(HomingMissileTest, OneShownEarlyRidesOnItsOwner) {
    CountEffectsFromNow();
    Missile.AttachEffectFirst(&Shooter->Owner(), false);
    // Before it is fired the missile takes its place from the owner, so moving the owner moves it
    // too.
    Shooter->SetPosition({4, 0, 4});
    Run(Missile, 1);
    EXPECT_THAT(Place(), IsAt(4, 4));

    Fire();
    Run(Missile, 1);
    // Firing takes over the effect already shown and does not add a second one. ForceEnd then
    // removes it without reporting an arrival.
    EXPECT_EQ(LiveEffects(), 1);
    Missile.ForceEnd();
    EXPECT_EQ(LiveEffects(), 0);
    EXPECT_TRUE(Calls.empty());
}

TEST_F(MoverTest, AThrowTakesTheTimeOfItsDistanceAndLandsAtOnceWithoutOne) {
    using Height = Records::ParabolicMissileInfo::HeightInfo;
    const auto info = std::make_shared<Records::ParabolicMissileInfo>();
    info->SplashInfo = std::make_shared<Records::SplashInfo>();
    ParabolicMissile missile(&Shooter->Owner(), info, 0);
    missile.OnArrived = Note("land");
    const auto toss = [&](float distance, int steps) {
        // Each throw counts its steps from 0, so the landings can be compared.
        Steps = 0;
        missile.Go({distance, 0, 0}, false);
        Run(missile, steps);
    };

    // Without any HeightInfos there is no flight time, and the throw lands in its first step. The
    // missile shares info, so the entries added afterwards count for the next throws.
    toss(6, 1);
    for (const auto [distance, seconds] : {std::pair(0.f, 0.25f), {25.f, 0.5f}, {100.f, 1.f}})
        info->HeightInfos.push_back(std::make_shared<Height>(distance, seconds, "effect/common:Lob"));
    toss(2, 10);
    toss(6, 5);
    // This throw lasts 1 s and lands in step 9, so step 5 is the middle of it and the highest
    // point. The shorter throw before it had only 0.25 s and landed in step 3.
    EXPECT_NEAR(PlaceOfNode(Shooter, "mover").y, 10, 0.01);
    Run(missile, 5);

    EXPECT_THAT(Calls, ElementsAre("land 1", "land 3", "land 9"));
    EXPECT_THAT(PlaceOfNode(Shooter, "hold"), IsAt(6, 0));
    EXPECT_FALSE(missile.Active());
}

TEST_F(MoverTest, ABulletStopsTwoUnitsBeyondTheWall) {
    SlingMissile bullet(&Shooter->Owner());
    bullet.Go({11, 0, 0}, Right, 4, {});
    // Takes no time and moves by the whole speed of 4 at each call, so x goes from 11 to 15 and
    // 19. The third call ends the flight.
    bullet.UpdateMove();
    bullet.UpdateMove();
    EXPECT_EQ(bullet.Position(), glm::vec3(19, 0.5f, 0));
    EXPECT_TRUE(bullet.IsMoving());
    bullet.UpdateMove();
    EXPECT_FALSE(bullet.IsMoving());
}

TEST_F(MoverTest, TheLockOnLeadsToTheTargetOrElseToTheActivator) {
    const auto activator = Stand(910, Black, {-8, 0});
    const auto holder = SceneObject::Create("Lines");
    TargetLineRenderer lockOn;
    lockOn.Init(holder);

    // There is no target yet, so the line leads to the activator until SetTarget gives it another
    // end.
    lockOn.Active(Shooter, activator);
    const auto line = holder->GetFromChildren<LineGraphic>(true);
    EXPECT_THAT(line->Points(), ElementsAre(IsAt(0, 0), IsAt(-8, 0)));
    lockOn.SetTarget(Enemy);
    EXPECT_THAT(line->Points(), ElementsAre(IsAt(0, 0), IsAt(0, 12)));
    // The texture is repeated once for each unit of the line's length, which keeps its pattern
    // from being stretched.
    EXPECT_EQ(line->OwnMaterial()->GetTextureScale("_MainTex"), glm::vec2(12, 1));

    MoveLiner rope(&activator->Owner());
    rope.Draw(activator->Position(), {-12, 0, 14}, 1);
    LaserHider barrier;
    barrier.Active(Shooter, Summoner(White), glm::vec3(0));
    EXPECT_THAT(Find("LaserHider")->Transform.Forward(), IsAt(0, 1));
    Step();
    SavePicture("LockOnRopeAndBarrier");

    lockOn.Stop(0.5f);
    // Stopping takes the 0.5 s it was given: the line still runs after 0.4 s and is gone after 0.6
    // s.
    Wait(0.4);
    EXPECT_TRUE(line->IsRunning());
    Wait(0.2);
    EXPECT_FALSE(line->IsRunning());
}

TEST_F(MoverTest, DashesEndJustBeforeTheirHitsAndTheWayBackFollowsTheLast) {
    const float usualStep = Time::FixedStep();
    // The times are turned into frames by the fixed step: with 0.125 s, 0.5 s is 4 frames and 0.25
    // s is 2. The step is global, so it is put back before the assertion that could leave the test
    // early.
    Time::SetFixedStep(Tick);
    const Records::ReturnInfo back{.StartTime = 0.25f, .MovingTime = 0.5f};
    const std::vector<ActionExtendInfo> records{
        {5, 0, nullptr, {1, 0, 1}}, {100, -2, Enemy}, {110, -2, nullptr}, {130, 0, nullptr, {3, 0, 4}}};
    const std::vector<ActionDamageInfo> hits{{.Frame = 100}, {.Frame = 120}};

    const auto chain =
        ChainSlashDirector::CreateMoveStates(*Shooter, 0.5f, 0.25f, nullptr, hits, records, back);
    const auto laser = LaserDirector::CreateMoveStates(records, back);
    EXPECT_TRUE(LaserDirector::CreateMoveStates(std::span(records).first(3), back).empty())
        << "A beam without a way back moves nobody";
    Time::SetFixedStep(usualStep);

    const auto frames = [](const DirectingMoveState& step) {
        return std::pair(step.StartFrame, step.EndFrame);
    };
    ASSERT_EQ(chain.size(), 2u);
    // The dash has to be over 2 frames before the hit at 100, so it ends at 98 and begins 4 frames
    // earlier. The hit at 120 gets no dash of its own.
    EXPECT_EQ(frames(chain[0]), std::pair(94, 98));
    EXPECT_THAT(chain[0].Position, IsAt(0, 12)) << "where the victim was, in case it is gone by then";
    // The way back starts 2 frames after the last hit, at 122, and takes 4 frames to the place in
    // the last record.
    EXPECT_EQ(frames(chain[1]), std::pair(122, 126));
    EXPECT_THAT(chain[1].Position, IsAt(3, 4));
    // The beam's step spans the whole list, from the frame of the first record to that of the
    // last.
    EXPECT_EQ(frames(laser.at(0)), std::pair(5, 130));
}

}
