/*
 * Plays one shot among walls of several shapes and saves pictures before the hit, after the stop
 * and during the death of the monster that was hit.
 */
#include "engine/ui/Screen.h"
#include "tests/battle/support/BattleTest.h"

TEST_F(BattleTest, AShotIsDrawnFromItsStartToItsKill) {
    Engine::Screen::SetSize({576, 1024});
    LoadMap(TeamType::Black, "summoner_3");
    BuildArena(ArenaBuilder()
                   .Monster(11, TeamType::Black, 920, {0, -13})
                   .Monster(12, TeamType::Black, 910, {-9, -9})
                   .Monster(21, TeamType::White, 911, {0, 6.6f}, 50)
                   .Monster(22, TeamType::White, 916, {9, 12})
                   .Wall(105, {-12.5f, 0}, {4.5f, 1.5f}, "stage/wall:Stone")
                   .Wall(106, {9, 0}, {2, 2}, "stage/pillar:Stone")
                   .Wall(107, {14, -12}, {1, 5}, "stage/wall:Stone"));
    Wait(1);
    // At 60 units a second, 15 frames cover 15 units: from -13 to 2, where the shot stops.
    Shoot(ShotBuilder(11).Way(0, {0, -13}, {0, 1}, 60).Hit(15, 21, 100).Stop(15, {0, 2}));
    for (const int frame : {10, 18}) {
        StepToFrame(frame);
        SavePicture("Shot-" + std::to_string(frame));
    }
    StepToRest();
    ActorOf(21).ProcessDead();
    // The effect needs some frames to appear but must still be showing.
    Step(12);
    SavePicture("Shot-Kill");
    EXPECT_TRUE(IsShown("DeadEffect"));
}
