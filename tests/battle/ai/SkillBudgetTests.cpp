/*
 * Checks what the AI may spend on skills: mana, cool times and the targets of skills used at once.
 * SelectStage supplies the skill list and the starting mana, turn changes drive the budget, and
 * GetUsableSkills shows the result in the stage's order. The AI plays White, so Black's turns must
 * leave its budget alone.
 */
#include "battle/ai/skills/SkillBehaviour.h"
#include "battle/ai/skills/SkillManager.h"
#include "tests/battle/ai/AITest.h"

namespace {

using namespace Battle;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int Vision = 90007;   // costs 2
constexpr int Shield = 90003;   // costs 3, waits 2 turns; for an own monster
constexpr int Fireball = 90012; // costs 4
constexpr int Bomb = 90009;     // costs 6

class SkillBudgetTest : public AITest {
protected:
    void OpenWith(const std::vector<int>& skills, const std::string& steps) {
        std::string content;
        for (const int id : skills)
            content += fmt::format(R"(<EnemySkill Id="{}"/>)", id);
        SelectStage(R"(TurnChangeMp="2")", content + steps);
        Open("DummyAI");
    }
    std::vector<int> UsableAfterTurnOf(TeamType team) const {
        Seat->OnChangeTurn(team, false);
        return AI->SkillManager().GetUsableSkills();
    }
};

// Mana runs 5 on Black's turn, then 5 + 2 = 7 on White's. Using both skills leaves 7 - 6 - 4 = -3,
// so White's next turns bring -1, 1 and 3, and only at 5 is Fireball affordable again. The 20 of
// the second step does not count here.
TEST_F(SkillBudgetTest, ManaComesWithItsOwnTurnsAndMayBeOwed) {
    OpenWith({Bomb, Fireball}, R"(<StepInfo StartMp="5"/><StepInfo StartMp="20"/>)");
    EXPECT_THAT(UsableAfterTurnOf(Black), ElementsAre(Fireball));
    EXPECT_THAT(UsableAfterTurnOf(White), ElementsAre(Bomb, Fireball));
    AI->SkillManager().OnUse(Bomb);
    AI->SkillManager().OnUse(Fireball);
    for (int mana = -1; mana < 4; mana += 2)
        EXPECT_THAT(UsableAfterTurnOf(White), IsEmpty()) << mana;
    EXPECT_THAT(UsableAfterTurnOf(White), ElementsAre(Fireball));
}

TEST_F(SkillBudgetTest, ACoolTimeCountsItsOwnTurns) {
    // With 20 mana the cost is no obstacle, so an empty list can only come from the cool time.
    OpenWith({Shield}, R"(<StepInfo StartMp="20"/>)");
    AI->SkillManager().OnUse(Shield);
    for (const TeamType team : {Black, White, Black})
        EXPECT_THAT(UsableAfterTurnOf(team), IsEmpty());
    EXPECT_THAT(UsableAfterTurnOf(White), ElementsAre(Shield));
}

TEST_F(SkillBudgetTest, AStageThatNamesNoManaBeginsWithThatOfOneTurn) {
    for (const char* steps : {"<StepInfo/>", ""}) {
        SelectStage("",
                    fmt::format(R"(<EnemySkill Id="90007"/><EnemySkill Id="404"/><EnemySkill Id="90003"/>{})",
                                steps));
        const SkillManager budget(White, nullptr);
        EXPECT_THAT(budget.GetSkillIds(), ElementsAre(Vision, Shield));
        // Vision at 2 is affordable and Shield at 3 is not, which puts the starting mana at 2. The
        // unknown 404 is dropped from the list.
        EXPECT_THAT(budget.GetUsableSkills(), ElementsAre(Vision));
    }
}

TEST_F(SkillBudgetTest, AnInstantSkillGetsALivingTargetIfThereIsOne) {
    OpenWith({Shield, Fireball}, R"(<StepInfo StartMp="20"/>)");
    Stand(910, Black, {0, -9});
    SetHp(Own(910, {0, 9}), 0);
    // The one own monster is dead, so Shield goes to 0, and 404 is skipped. 20 - 3 - 4 leaves 13
    // mana, so it is cool times that empty the usable list.
    AI->SkillBehaviour().Do(std::vector{Shield, 404, Fireball});
    EXPECT_THAT(AI->SkillManager().GetUsableSkills(), IsEmpty());
    Own(908, {6, 9});
    // Do uses what it is given without asking the budget: Shield is still cooling and Vision is
    // not in this stage's list.
    AI->SkillBehaviour().Do(std::vector{Shield, Vision});
    EXPECT_THAT(Heard.Inputs,
                ElementsAre("skill 90003 on 0", "skill 90012 on 0", "skill 90003 on 13", "skill 90007 on 2"));
    EXPECT_EQ(Seat->SkillTargetSerial(), ArenaBuilder::WhiteSummoner);
}

}
