/*
 * Flies projectiles between two actors who stand 20 apart and checks when they arrive, whom they
 * report and what is left of their effect. Make attaches the listener before a test calls Active,
 * so reports gather in Arrivals, while the explosion and laser tests count OnDone in Done. Time
 * moves through Step and Wait, and SecondsUntil turns the frames it steps into seconds. The
 * follower test needs no frames and passes the time to Update by hand.
 */
#include "battle/skills/projectiles/Explosion.h"
#include "battle/skills/projectiles/HomingMissile.h"
#include "battle/skills/projectiles/Laser.h"
#include "battle/skills/projectiles/spare/OwnerFollowerWithBaseHitInfo.h"
#include "battle/skills/projectiles/spare/PenetrationMissile.h"
#include "foundation/core/CoroutineManager.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/records/battle/skills/ProjectileMove.h"
#include "tests/battle/support/PlacedActorsTest.h"

namespace {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Common::StaticData::VAHeader;
using Projectile::TargetProjectile;
namespace Moves = Common::StaticData::Skill::Projectile;

constexpr char Lasting[] = "Mark.Target";

class ProjectileTest : public PlacedActorsTest {
protected:
    struct Arrival {
        Ref<ActorBase> Target;
        float Damage;
    };

    ProjectileTest() {
        OpenArena();
        From = Stand(910, White, {0, 10});
        To = Stand(910, Black, {0, -10});
    }

    static std::shared_ptr<Moves::Homing> Homing(float speed) {
        auto info = std::make_shared<Moves::Homing>();
        info->EffectPath = Lasting;
        info->StartTime = 0.2f;
        info->Speed = speed;
        info->RotateSpeed = 40;
        return info;
    }
    static std::shared_ptr<Moves::Parabolic> Lob(float airTime) {
        auto info = std::make_shared<Moves::Parabolic>();
        info->EffectPath = Lasting;
        info->AirTime = airTime;
        info->HeightGraphPrefabPath = "effect/common:Lob";
        return info;
    }
    Ref<TargetProjectile> Make(const std::shared_ptr<Moves::IProjectileMove>& info) {
        const auto projectile = TargetProjectile::Create("Projectile", *SceneObject::Create("Skill"), info);
        projectile->OnArrived.Add(
            [this](Ref<ActorBase> target, glm::vec3, float damage) { Arrivals.push_back({target, damage}); });
        return projectile;
    }
    template <class T>
    static Ref<T> Make() {
        return SceneObject::Create("Projectile")->Add<T>();
    }
    // The condition is looked at before a frame is stepped, so something already true gives 0.
    // After 900 frames it gives up and returns 15, which lies above the ranges expected here, so a
    // flight that hangs fails its test instead of blocking the run.
    static double SecondsUntil(const std::function<bool()>& isDone) {
        int frames = 0;
        for (; !isDone() && frames < 900; ++frames)
            Step();
        return frames / 60.0;
    }
    static bool ShowsEffect(Ref<Component> projectile) { return projectile->Owner().ChildCount() > 0; }

    Ref<Actor> From, To;
    std::vector<Arrival> Arrivals;
    int Done = 0;
};

TEST_F(ProjectileTest, EveryFlightReportsOnce) {
    // At speed 40 the 20 units take 0.5 s, and with the start time of 0.2 s that is 0.7 s, inside
    // the first range. At 0.1 they would take 200 s, so the second range shows that a homing
    // flight is ended about ten seconds after its start.
    const struct {
        const char* Name;
        std::shared_ptr<Moves::IProjectileMove> Info;
        double Soonest, Latest;
    } flights[] = {
        {"homing", Homing(40), 0.65, 1.2},
        {"too slow to get there", Homing(0.1f), 10.2, 10.3},
        {"lob", Lob(0.5f), 0.45, 0.6},
        {"lob without air time", Lob(0), 0, 0.05},
    };
    for (const auto& flight : flights) {
        SCOPED_TRACE(flight.Name);
        Arrivals.clear();
        const auto projectile = Make(flight.Info);
        projectile->Active(From, To, 1);
        // A second Active takes over from the first: one report must come, carrying 42 and not 1.
        projectile->Active(From, To, 42, Right);
        const double seconds = SecondsUntil([&] { return !Arrivals.empty(); });
        EXPECT_GE(seconds, flight.Soonest);
        EXPECT_LE(seconds, flight.Latest);
        // One more second gives a duplicate report time to show up.
        Wait(1);
        ASSERT_EQ(Arrivals.size(), 1u);
        EXPECT_EQ(Arrivals[0].Target, To);
        EXPECT_EQ(Arrivals[0].Damage, 42);
        EXPECT_FALSE(ShowsEffect(projectile));
    }
}

TEST_F(ProjectileTest, WhitesMissileLeavesMirrored) {
    const auto missile = Make(Homing(40));
    missile->Active(From, To);
    // The target lies toward -z, yet before a frame has been stepped the missile faces +z, away
    // from it.
    EXPECT_THAT(missile->Owner().Transform.Forward(), IsAt(0, 1));
}

TEST_F(ProjectileTest, OneWhoseTargetIsRemovedArrivesWithoutIt) {
    const auto missile = Make(Homing(10));
    missile->Active(From, To, 42);
    // By now it has flown for about 0.3 s at speed 10, some 3 of the 20 units, so the removal
    // catches it in the air.
    Wait(0.5);
    EXPECT_TRUE(ShowsEffect(missile));
    Actors().RemoveMonster(To);
    Wait(0.1);
    ASSERT_EQ(Arrivals.size(), 1u);
    EXPECT_FALSE(Arrivals[0].Target);
    EXPECT_FALSE(ShowsEffect(missile));
}

TEST_F(ProjectileTest, ItAlsoArrivesWhileABattleCatchesUpWithinOneFrame) {
    using Foundation::CoroutineManager;
    CoroutineManager::ManuallyUpdate = true;
    Make(Homing(40))->Active(From, To);
    for (int steps = 0; steps < 100; ++steps)
        CoroutineManager::UpdateCoroutine();
    CoroutineManager::Release();
    EXPECT_EQ(Arrivals.size(), 1u);
}

TEST_F(ProjectileTest, AnExplosionFollowsItsOwnerAndCannotBeRestarted) {
    const auto blast = Make<Projectile::Explosion>();
    blast->Init(VAHeader(Lasting).GetValue());
    blast->OnDone.Add([this] { ++Done; });
    blast->Active(To, true, 0, 1, 3, To->Position(), {1, 0, 0});
    Wait(0.5);
    To->SetPosition({4, 0, 5});
    // This call must change nothing while the blast runs. Otherwise it would sit at From and last
    // 5 s, instead of at To's new place plus the offset, (4, 5) + (1, 0) = (5, 5), with 0.5 s of
    // its one second left.
    blast->Active(From, false, 0, 5, 3, From->Position());
    Step();
    EXPECT_THAT(blast->Owner().Transform.WorldPosition(), IsAt(5, 5));
    EXPECT_NEAR(SecondsUntil([&] { return Done > 0; }), 0.5, 0.05);
    EXPECT_FALSE(ShowsEffect(blast));

    blast->Active(To, true, 0, 0, 3, To->Position());
    Wait(0.2);
    EXPECT_FALSE(blast->IsActive());
    EXPECT_TRUE(ShowsEffect(blast)) << "without a duration it is left to run out";
    EXPECT_EQ(Done, 1);
}

TEST_F(ProjectileTest, ALaserStaysOnItsOwnerForItsDuration) {
    const auto laser = Make<Projectile::Laser>();
    laser->OnDone.Add([this] { ++Done; });
    laser->Init(From, VAHeader(Lasting).GetValue());
    // From stands at (0, 10), so this is straight along +x. The later move to (4, 5) must not turn
    // the laser, or Forward would lean toward z.
    laser->RotateToTarget({7, 0, 10});
    laser->Active(0.5f, 60, 1);
    From->SetPosition({4, 0, 5});
    EXPECT_NEAR(SecondsUntil([&] { return Done > 0; }), 0.51, 0.03);
    EXPECT_THAT(laser->Owner().Transform.WorldPosition(), IsAt(4, 5));
    EXPECT_THAT(laser->Owner().Transform.Forward(), IsAt(1, 0));
    EXPECT_FALSE(ShowsEffect(laser));
}

TEST_F(ProjectileTest, APenetrationMissileStopsAtItsPointHoweverFastItIs) {
    for (const float speed : {0.5f, 7.f}) {
        const auto missile = Make<Projectile::PenetrationMissile>();
        missile->Init(From, VAHeader(Lasting).GetValue());
        missile->Active(0, 0, speed, To->Position());
        EXPECT_LT(SecondsUntil([&] { return !missile->IsActive(); }), 1);
        // Covering 20 units at 0.5 in under 60 frames means that the speed is not counted per
        // second. The tolerance grows with the size of a step: 1.5 for a speed of 0.5 and 14.5 for
        // 7.
        EXPECT_NEAR(missile->Owner().Transform.WorldPosition().z, -10, 2 * speed + 0.5);
    }
}

TEST_F(ProjectileTest, AFollowerRunsFromItsStartToItsEnd) {
    Projectile::OwnerFollowerWithBaseHitInfo follower(&From->Owner(), 0, 1, 0.5f, {}, 1,
                                                      VAHeader(Lasting).GetValue());
    std::string diary;
    follower.OnStart.Add([&] { diary += "start "; });
    follower.OnEffectAttach.Add([&] { diary += "effect "; });
    follower.OnFinish.Add([&] { diary += "finish "; });
    follower.SetTarget(&To->Owner());
    follower.Follow(Right, false);
    for (int step = 0; step < 5; ++step) {
        follower.Update(0.25f);
        diary += "| ";
    }
    // With updates of 0.25 s, start and effect fall into the second one, at 0.5 s, and the finish
    // into the fourth, at 1 s. The fifth shows that nothing is repeated.
    EXPECT_EQ(diary, "| start effect | | finish | | ");
    EXPECT_THAT(From->Owner().Child("follow")->Transform.Forward(), IsAt(0, -1));
}

}
