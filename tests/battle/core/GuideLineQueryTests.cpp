/*
 * Predicts the path of a shot and the actors along it, with positions worked out from the radii.
 * An actor's centre turns where its edge touches: a monster of radius 2 at x = 15 before the wall
 * at 17, and 4 away from another monster of that size. The last rebound is followed by one more
 * stretch, which is 9 long for the bouncer. Predict empties both lists first, so they describe
 * only the latest call.
 */
#include "battle/core/queries/GetGuideLineActors.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/queries/GetSweepCollideActors.h"
#include "battle/core/queries/MapChecker.h"
#include "battle/core/queries/UtilityTool.h"
#include "tests/battle/support/PlacedActorsTest.h"

namespace {

using namespace Battle;
using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

// The floor reaches to x = 17 and z = 24. Summoners stand at z = 19, 3 in radius; these monsters are 2.
constexpr int Bouncer = 910, Penetrator = 927;
constexpr int Stopper = 911; // 2.6 in radius

class GuideLineQueryTest : public PlacedActorsTest {
protected:
    GuideLineQueryTest() { OpenArena(); }

    // The three numbers limit the rebounds from monsters, from walls and in total; whichever is
    // reached first ends the path.
    std::vector<glm::vec3> Predict(Engine::Ref<Actor> owner, glm::vec3 direction, int monsters, int walls,
                                   int total) {
        Touched.clear();
        Reflected.clear();
        return GetGuideLinePositions::Invoke(
            *owner, direction, monsters, walls, total, owner->AttackSize(),
            [this](Engine::Ref<ActorBase> actor) { Touched.push_back(actor->Serial()); }, &Reflected);
    }

    std::vector<int> Touched;
    std::vector<glm::vec3> Reflected;
};

TEST_F(GuideLineQueryTest, EachLimitEndsTheRebounds) {
    const auto shooter = Stand(Bouncer, Black, {0, 0});

    // With no rebounds allowed, only the last stretch of 9 is left. The direction's length of 5
    // plays no part.
    EXPECT_THAT(Predict(shooter, {5, 0, 0}, 0, 0, 0), ElementsAre(IsAt(0, 0), IsAt(9, 0)));
    EXPECT_THAT(Predict(shooter, Right, 3, 1, 3), ElementsAre(IsAt(0, 0), IsAt(15, 0), IsAt(6, 0)));
    // Two rebounds in all: from 15 to -15, and then 9 further to -6.
    EXPECT_THAT(Predict(shooter, Right, 3, 3, 2),
                ElementsAre(IsAt(0, 0), IsAt(15, 0), IsAt(-15, 0), IsAt(-6, 0)));
    EXPECT_THAT(Reflected, ElementsAre(IsAt(-1, 0), IsAt(1, 0)));
    EXPECT_FALSE(GetGuideLinePositions::FirstHitEnemy());
}

TEST_F(GuideLineQueryTest, AnEnemyTurnsItLikeTheNearestStraightWall) {
    const auto shooter = Stand(Bouncer, Black, {0, 0});
    const auto enemy = Stand(Bouncer, White, {10, 2});

    // The centres are 2 apart in z and touch at a distance of 4, so they are sqrt(16 - 4) apart in
    // x.
    const float touch = 10 - std::sqrt(12.f);
    EXPECT_THAT(Predict(shooter, Right, 1, 3, 3),
                ElementsAre(IsAt(0, 0), IsAt(touch, 0), IsAt(touch - 9, 0)));
    EXPECT_EQ(GetGuideLinePositions::FirstHitEnemy().Get(), enemy.Get());
    EXPECT_THAT(Reflected, IsEmpty()) << "a last rebound from an actor is not listed";
}

TEST_F(GuideLineQueryTest, TeamMatesArePassedAndTheOwnSummonerIsAWall) {
    const auto shooter = Stand(Bouncer, Black, {0, 0});
    const auto mate = Stand(Bouncer, Black, {0, -7});
    // A dead enemy on the way is neither touched nor turned away from.
    Stand(Bouncer, White, {0, -11})->Suicide();

    const auto points = Predict(shooter, -Forward, 3, 1, 3);

    // The summoner at z = -19 has radius 3 and the shooter 2, so the turn is at -14 and the end at
    // -5. The mate at -7 is passed on both legs and so is reported twice.
    EXPECT_THAT(points, ElementsAre(IsAt(0, 0), IsAt(0, -14), IsAt(0, -5)));
    EXPECT_THAT(Touched, ElementsAre(mate->Serial(), Summoner(Black)->Serial(), mate->Serial()));
    EXPECT_FALSE(GetGuideLinePositions::FirstHitEnemy());
    // The sweep lists the mate once, although the way there and the way back both touch it.
    EXPECT_THAT(GetSweepCollideActors::Invoke(
                    shooter, std::vector<glm::vec3>{{0, 0, 0}, {0, 0, -10}, {0, 0, 0}}, White, false, false),
                ElementsAre(mate));
    const std::vector<glm::vec3> shortWay{{0, 0, 0}, {0, 0, -1}};
    EXPECT_THAT(GetSweepCollideActors::Invoke(shooter, shortWay, White, false, false), IsEmpty());
    // The first flag carries the sweep on past its last point, far enough to reach the summoner.
    // The second leaves the summoner out.
    EXPECT_THAT(GetSweepCollideActors::Invoke(shooter, shortWay, White, true, false),
                ElementsAre(mate, Summoner(Black)));
    EXPECT_THAT(GetSweepCollideActors::Invoke(shooter, shortWay, White, true, true), ElementsAre(mate));
}

TEST_F(GuideLineQueryTest, OneThatStopsWhenItHitsEndsAtTheEnemy) {
    const auto shooter = Stand(Stopper, Black, {0, 0});
    Stand(Bouncer, White, {10, 0});

    // It stops at 10 - 2 - 2.6 = 5.4 with no further stretch. From the wall it does rebound: 17 -
    // 2.6 = 14.4, and 9 back is 5.4.
    EXPECT_THAT(Predict(shooter, Right, 1, 3, 3), ElementsAre(IsAt(0, 0), IsAt(5.4f, 0)));
    EXPECT_THAT(Predict(shooter, -Right, 1, 3, 1), ElementsAre(IsAt(0, 0), IsAt(-14.4f, 0), IsAt(-5.4f, 0)));
}

TEST_F(GuideLineQueryTest, APenetratorTouchesAllAndReboundsFromWallsAlone) {
    const auto shooter = Stand(Penetrator, Black, {-12, 0});
    const auto far = Stand(Bouncer, White, {0, 0});
    const auto near = Stand(Bouncer, White, {-5, 1});

    // Its last stretch is 14 long, from 15 back to 1. That touches the far enemy again but ends
    // short of the near one.
    EXPECT_THAT(Predict(shooter, Right, 3, 3, 1), ElementsAre(IsAt(-12, 0), IsAt(15, 0), IsAt(1, 0)));
    EXPECT_THAT(Touched, ElementsAre(near->Serial(), far->Serial(), far->Serial()));
}

TEST_F(GuideLineQueryTest, NoEnemyStopsItFromInsideOrTwiceRunning) {
    const auto shooter = Stand(Bouncer, Black, {0, 0});
    const auto enemy = Stand(Bouncer, White, {3, 0});
    // The two overlap at the start, 3 apart where 4 would touch, so this enemy is passed through.
    EXPECT_THAT(Predict(shooter, Right, 3, 3, 1)[1], IsAt(15, 0));

    // A graze whose rebound leads back into the same body.
    enemy->SetPosition({8, 0, 4.5f});
    // The line passes about 3.7 from the enemy's centre, just under the 4 at which they touch.
    Predict(shooter, {1, 0, 0.1f}, 3, 1, 2);
    EXPECT_EQ(std::ranges::count(Touched, enemy->Serial()), 1);
}

TEST_F(GuideLineQueryTest, TheActorsOfAPathAreThoseHitAndThoseNearItsEnd) {
    const auto shooter = Stand(Bouncer, Black, {-12, 0});
    const auto hit = Stand(Bouncer, White, {10, 0});
    const auto beside = Stand(Bouncer, White, {0, 6});

    // The path turns at x = 6 and ends at -3. The monster at (0, 6) is never touched, but it lies
    // near that end and so comes last.
    const auto& actors = GetGuideLineActors::Invoke(*shooter, Right, 1, 1, 1);

    ASSERT_EQ(actors.size(), 3u);
    EXPECT_EQ(actors.front().Get(), hit.Get());
    EXPECT_EQ(actors.back().Get(), beside.Get());
}

TEST_F(GuideLineQueryTest, APointIsInsideWhileItsOffsetReachesTheFloor) {
    EXPECT_TRUE(MapChecker::Inner({17, 0, -24}, 0));
    // An offset of 2 widens the floor to 19 and 26, and the limits themselves are still inside.
    EXPECT_TRUE(MapChecker::Inner({-19, 0, 26}, 2));
    EXPECT_FALSE(MapChecker::Inner({-19.1f, 0, 0}, 2));
    EXPECT_FALSE(MapChecker::Inner({0, 0, 26.1f}, 2));
}

TEST_F(GuideLineQueryTest, TheNearestActorLivesAndTheEarlierWinsATie) {
    const auto me = Stand(Bouncer, Black, {0, 0});
    const std::vector<Engine::Ref<ActorBase>> others{
        me, Stand(Bouncer, White, {0, 4}), Stand(Bouncer, White, {8, 0}), Stand(Bouncer, White, {-8, 0})};
    others[1]->AsActor()->Suicide();

    // The asker is skipped and so is the dead one at 4. Two are left at a distance of 8, and the
    // first in the list is taken.
    EXPECT_EQ(UtilityTool::FindNearActor(*me, others), others[2]);
    EXPECT_FLOAT_EQ(UtilityTool::WorldAngle(-Right), -90);
    // Straight back is 180 and not -180.
    EXPECT_FLOAT_EQ(UtilityTool::WorldAngle(-Forward), 180);
}

}
