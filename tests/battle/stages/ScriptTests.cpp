#include "battle/input/touch/UIRaycaster.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "engine/scene/Time.h"
#include "tests/battle/stage/MissionTest.h"

namespace {

using Battle::UIRaycaster;

class ScriptTest : public MissionTest {
protected:
    // Ours faces a frog.
    static std::string Duel(int frogHp = 0) {
        return Summon("Black", 908, 0, -9) + Summon("White", 909, 0, 5, frogHp);
    }
    static constexpr glm::vec3 Ahead{0, 0, 1};
};

TEST_F(ScriptTest, AStepThatClearsWhileItIsBuiltAdvancesOnceAndThenWaitsForItsGoal) {
    PlayScript(Step0(Duel() + Kind("ProcessTurnEnd") +
                     Kind("SummonerActionEnable", {{"Team", "White"}, {"Enable", "false"}})) +
               LocalStep(Kind("SlingHitEnemy") + Kind("WaitForTurnEndAvailable")));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(Steps().CurrentStepIndex(), 1);
    EXPECT_EQ(Steps().Conditions().size(), 2u);
    FlingToward(Ahead + glm::vec3(9, 0, -1));
    ASSERT_TRUE(AwaitMyShot()) << "A miss is no hit";
    EXPECT_TRUE(PlayToTheEnd(2));
}

}
