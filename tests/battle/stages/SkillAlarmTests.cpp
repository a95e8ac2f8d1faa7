#include "battle/core/world/Tables.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "battle/mission/steps/MissionEventHandler.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/lobby/LicenseInfo.h"
#include "tests/battle/live/MissionTest.h"

namespace {

using namespace Battle;

class SkillAlarmTest : public MissionTest {
protected:
    void PlayWith(int mana, int enemyHp) {
        PlayScript(R"(<Skill Id="90001"/><Skill Id="90002"/>)" +
                       Step0(Summon("Black", 908, 0, -9) + Summon("White", 909, -8, 9, enemyHp) +
                             Summon("White", 933, 8, 9, 240) + Kind("ProcessTurnEndWhenClear") +
                             Kind("Delay", {{"Time", "0"}})) +
                       R"(<StepInfo StartMp=")" + std::to_string(mana) + R"(">)" + Kind("KillSummoner") +
                       "</StepInfo>",
                   R"(MissionType="Story")");
    }
    // As the guidance of a player of the second tier makes it.
    std::unique_ptr<AbstractCondition> AddSummonerSkillAlarm() const {
        ::Lobby::MyInfo::Instance()->Licenses = {{Tables().GetLicenseInfo()->SummonerSkill->Id}};
        auto alarm = ConditionFactory::Create("UseSummonerSkillAlarm");
        alarm->Init({}, {.eventHandler = Arena().Get<MissionEventHandler>(),
                         .actorContainer = &Arena().Actors(),
                         .skillActivator = &Arena().Skills()});
        return alarm;
    }
    void PassATurn() {
        FlingToward({1, 0, 0});
        ASSERT_TRUE(AwaitMyShot());
        Wait(0.5);
    }
};

TEST_F(SkillAlarmTest, ANewPlayerWithPlentyOfManaIsShownASkillUntilOneIsChosen) {
    PlayWith(15, 0);
    PassATurn();
    ASSERT_TRUE(IsShown("SkillHint"));
    EXPECT_NEAR(PlaceOf("SkillHint/Pointer").x, PlaceOf("Mine/Skills/Skill90001").x, 4);
    Press("Mine/Skills/Skill90002");
    EXPECT_FALSE(IsShown("SkillHint"));
}

TEST_F(SkillAlarmTest, TwoEnemiesAtHalfCallForTheSummonersSkillInPlaceOfAnother) {
    PlayWith(15, 230);
    const auto alarm = AddSummonerSkillAlarm();
    PassATurn();
    EXPECT_TRUE(IsShown("SummonerSkillHint"));
    EXPECT_FALSE(IsShown("SkillHint"));
}

TEST_F(SkillAlarmTest, TheLessonPointsAtTheSummonersSkillWhenItCanBePaid) {
    PlayScript(R"(<Skill Id="90001"/><StepInfo StartMp="0">)" + Summon("Black", 1, 0, -19) +
                   Summon("White", 3, 0, 19) + Summon("Black", 910, 0, -9) + Summon("White", 909, -8, 9) +
                   Kind("TurnSequence", {{"Team", "Black"}}) + Kind("ProcessTurnEnd") +
                   Kind("Tutorial3ShowSummonerSkill") + Kind("KillSummoner") + "</StepInfo>",
               R"(MissionType="Story" TurnChangeMp="2")");
    for (const int mana : {4, 6}) {
        PassATurn();
        ASSERT_EQ(Arena().GetMp(), mana);
        EXPECT_EQ(IsShown("SummonerSkillHint"), mana >= 5);
    }
}

TEST_F(SkillAlarmTest, NeitherShowsJustBelowItsMark) {
    PlayWith(14, 231);
    const auto alarm = AddSummonerSkillAlarm();
    PassATurn();
    EXPECT_FALSE(IsShown("SummonerSkillHint") || IsShown("SkillHint"));
}

}
