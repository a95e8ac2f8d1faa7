#include "battle/ai/AbstractAI.h"
#include "battle/core/world/SelectedMission.h"
#include "engine/math/Random.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/support/CaughtLog.h"

namespace {

// Shipped stages without their scripts: the server lays out the first step, and the stage's AI takes its
// seat.
class ComputerOpponentTest : public LiveBattleTest, public testing::WithParamInterface<int> {
protected:
    // The monster that it shoots with.
    int WaitForTheComputersShot() {
        WaitUntil([&] { return Arena().IsTurnProcessing && Arena().CurrentTurnTeam() == TeamType::White; },
                  40);
        return Arena().CurrentTurnActor()->Serial();
    }
};

TEST_P(ComputerOpponentTest, AnswersEveryShotOfThePlayer) {
    const CaughtLog log;
    Engine::Random::Seed(1);
    EnterMission(GetParam());
    WaitUntil([&] { return Arena().IsBuilt(); });
    ASSERT_TRUE(Arena().AddAI(Battle::SelectedMission()->AIId));

    for (int round = 0; round < 3; ++round) {
        ASSERT_TRUE(WaitForMyTurn());
        ExpectSameAsServer();
        Fling();
        const int shooter = WaitForTheComputersShot();
        EXPECT_EQ(shooter, Match().State().Shooter);
    }
    EXPECT_FALSE(log.Has("[error]")) << log.Text();
}

// Low hit points, the boss with its skill, combos, and the trainer.
INSTANTIATE_TEST_SUITE_P(Stages, ComputerOpponentTest, testing::Values(5, 6, 8, 99));

}
