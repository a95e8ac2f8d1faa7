/*
 * Checks how walls are tiled and made solid, and how a breakable obstacle wears down under
 * repeated shots. Walls are created either with the arena or one by one, then looked up by their
 * id.
 */
#include "engine/physics/Physics.h"
#include "tests/battle/core/CoreTest.h"

using namespace Engine;
using namespace testing;

using WallTest = CoreTest;

TEST_F(WallTest, TilesCoverAWallAndOnlyItsBoxIsSolid) {
    const struct {
        glm::vec2 Half;
        int Tiles;
        // Tiles lie 2 apart, starting half a unit inside the wall's end: a half length of 10 gives
        // -9.5 to 8.5 in ten tiles, and 3 gives -2.5 to 3.5 in four.
        glm::vec2 First, Last;
    } walls[] = {{{10, 0.5f}, 10, {-9.5f, 0}, {8.5f, 0}}, {{0.5f, 3}, 4, {0, -2.5f}, {0, 3.5f}}};
    BuildArena(ArenaBuilder());
    for (const auto& wall : walls) {
        Walls().CreateWall(ArenaBuilder().Wall(7, {0, 0}, wall.Half, "stage/wall:Stone").Info.walls(4));
        const SceneObject& object = Walls().GetWall(7)->Owner();
        ASSERT_EQ(object.ChildCount(), wall.Tiles);
        EXPECT_THAT(object.Child(0)->Transform.LocalPosition(), IsAt(wall.First.x, 0, wall.First.y));
        EXPECT_THAT(object.Child(wall.Tiles - 1)->Transform.LocalPosition(),
                    IsAt(wall.Last.x, 0, wall.Last.y));
        // A radius of 11 takes in the whole wall, yet one collider is found, so the tiles add
        // none.
        EXPECT_THAT(Physics::Overlap({0, 0, 0}, 11), SizeIs(1));
        EXPECT_NEAR(Physics::Ray({0, 0, -10}, {0, 0, 1})->Distance, 10 - wall.Half.y, 0.001);
        Walls().RemoveWall(7);
        EXPECT_THAT(Physics::Overlap({0, 0, 0}, 11), IsEmpty());
    }
}

TEST_F(WallTest, AWallOfNoSoundSizeGetsFewTilesOrNone) {
    BuildArena(ArenaBuilder()
                   .Wall(7, {0, 0}, {4, 0}, "stage/wall:Stone")
                   .Wall(8, {0, 0}, {NAN, 1}, "stage/wall:Stone")
                   .Wall(9, {0, 0}, {1e30f, 1}, "stage/wall:Stone"));
    // A side of zero or NaN yields no tiles, and a huge one is capped.
    EXPECT_EQ(Walls().GetWall(7)->Owner().ChildCount(), 0);
    EXPECT_EQ(Walls().GetWall(8)->Owner().ChildCount(), 0);
    EXPECT_LE(Walls().GetWall(9)->Owner().ChildCount(), 256);
}

TEST_F(WallTest, AnObstacleBreaksAtItsLastHit) {
    BuildArena(ArenaBuilder().Monster(11, TeamType::Black, 908, {0, -9}));
    const auto crate = Build(R"(<Object name="Crate" position="0 0 1" layer="BreakableObject">
        <SphereCollider/><BreakableObstacle _hp="2" _destroyDelaySecond="0.5"/><Object name="Piece" position="0 0 0"/>
    </Object>)");
    // The path from z = -9 to 7 crosses the crate at z = 1, so each pass takes one of its two hp.
    const auto pass = ShotBuilder(11).Way(0, {0, -9}, {0, 1}, 60).Stop(18, {0, 7});
    Play(pass);
    EXPECT_TRUE(crate->Child("Piece")->IsShown());
    Play(pass);
    EXPECT_FALSE(crate->Child("Piece")->IsShown());
    Wait(0.5);
    EXPECT_FALSE(crate);
}
