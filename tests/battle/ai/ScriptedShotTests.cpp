/*
 * Plays turns for an AI whose shot is decided from outside, by a reservation through SetShotInfo
 * or by a command through ShotCommand::Set. Own puts monsters on the AI's side with serials from
 * 11 upwards, and PlayAITurn runs a turn. The outcome is read from Heard as input texts, drag
 * points and shots. These are counted for one turn, so Heard has to start afresh with the next.
 */
#include "battle/ai/shots/ShotCommand.h"
#include "battle/ai/skills/SkillManager.h"
#include "tests/battle/ai/AITest.h"

namespace {

using namespace Battle;
using testing::AnyOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

using ScriptedShotTest = AITest;

// Monster 11 has the turn but 12 is reserved, so 12 is picked after the skills and before the
// press.
TEST_F(ScriptedShotTest, AReservedShotUsesItsSkillsAndGoesAsItWasGiven) {
    SelectStage("", R"(<EnemySkill Id="90001"/><EnemySkill Id="90003"/><StepInfo StartMp="6"/>)");
    Open("TutorialAI");
    const auto first = Own(910, {0, 9});
    Own(908, {6, 9});
    AI->SetShotInfo({12, {0.5f, 0, -2}, {{90003, 11}}, {90001}, 1});
    PlayAITurn(first);

    EXPECT_THAT(Heard.Inputs, ElementsAre("skill 90003 on 11", "skill 90001 on 0", "pick 12", "press 12",
                                          "release 12", "shot 12"));
    // The finger pulls against the shot: direction (0.5, -2) times -110 gives (-55, 220).
    EXPECT_THAT(Heard.Drags.back(), IsAt(-55, 220));
    EXPECT_THAT(ShotDirection(), IsAt(0.5f, -2));
    EXPECT_EQ(Heard.Shots[0].SpeedRate, 1);
    EXPECT_THAT(AI->SkillManager().GetUsableSkills(), ElementsAre(90003)); // the instant one was not charged
}

// The counts fit one step for each full 0.1 seconds plus a last one: 0.25 gives 2 + 1 and 2 gives
// 20 + 1. Zero, negative and NaN times still get that last step and a shot.
TEST_F(ScriptedShotTest, ADragSendsAStepForEachIntervalAndOneMore) {
    Open("TutorialAI");
    const auto monster = Own(910, {0, 9});
    for (const auto& [time, steps] :
         {std::pair(0.f, 1u), {-1.f, 1u}, {NAN, 1u}, {0.05f, 1u}, {0.25f, 3u}, {0.9f, 10u}, {2.f, 21u}}) {
        AI->SetShotInfo({.ShotMonsterSerial = 11, .Direction = {1, 0, 0}, .DragTime = time});
        PlayAITurn(monster);
        EXPECT_THAT(Heard.Drags, SizeIs(steps)) << time;
        EXPECT_THAT(Heard.Shots, SizeIs(1)) << time;
    }
}

TEST_F(ScriptedShotTest, TheTutorialAIWaitsForTheScriptAndShootsOnceATurn) {
    Open("TutorialAI");
    const auto monster = Own(910, {0, 9});
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Inputs, IsEmpty());

    // The second DoShot starts nothing in this turn. Its reservation stays queued, so x = -1 is
    // shot a turn later.
    for (const float x : {1.f, -1.f}) {
        AI->SetShotInfo({.ShotMonsterSerial = 11, .Direction = {x, 0, 0}});
        AI->DoShot();
    }
    Wait(3);
    EXPECT_THAT(Heard.Shots, SizeIs(1));
    EXPECT_THAT(ShotDirection(), IsAt(1, 0));
    PlayAITurn(monster);
    EXPECT_THAT(ShotDirection(), IsAt(-1, 0));
}

TEST_F(ScriptedShotTest, AShotReservedForADeadMonsterHoldsNobodyUp) {
    Open("DummyAI");
    const auto living = Own(910, {0, 9});
    SetHp(Own(908, {6, 9}), 0);
    for (const std::string kind : {"TutorialAI", "ShotToLowHpAI", "ShotToTeamAI"}) {
        SCOPED_TRACE(kind);
        AI = Seat->Create(kind);
        ShotCommand::Set("ShotToLowHp", AI);
        // Neither 12, which is dead, nor the unknown 404 can shoot. Stepped by hand the
        // reservation throws, but a played turn drops both and shoots with 11.
        AI->SetShotInfo({.ShotMonsterSerial = 12});
        AI->SetShotInfo({.ShotMonsterSerial = 404});
        EXPECT_ANY_THROW(AI->ShotByShotInfo().Advance());
        PlayAITurn(living);
        EXPECT_THAT(Heard.Inputs, Contains("shot 11"));
        EXPECT_THAT(AI->GetShotInfos(), IsEmpty());
    }
}

TEST_F(ScriptedShotTest, EachCommandHasItsShooter) {
    Open("TutorialAI");
    const auto onTurn = Own(910, {-12, 9});
    Own(920, {-6, 9});
    Own(935, {0, 9});
    Own(931, {6, 9});
    Own(939, {12, 9})->SetShotable(false);
    // The order of the rows matters: the misspelt last command is refused, so the one before it
    // stays in force and 14 shoots again.
    for (const auto& [command, shot] : {std::pair("ShotToLowHp", "shot 11"),
                                        {"StoryMode12", "shot 13"},
                                        {"StoryMode15", "shot 12"},
                                        {"StoryMode16", "shot 14"},
                                        {"UseSlingAction", "shot 14"},
                                        {"storymode12", "shot 14"}}) {
        ShotCommand::Set(command, AI);
        PlayAITurn(onTurn);
        EXPECT_THAT(Heard.Inputs, Contains(shot)) << command;
    }
    EXPECT_TRUE(Log.Has("ShotCommand Set Id not found, storymode12"));
}

TEST_F(ScriptedShotTest, ACommandWithoutADragTimeShootsInTheSameFrame) {
    Open("TutorialAI");
    ShotCommand::Set("StoryMode12", AI);
    BeginAITurn(Own(910, {0, 9}));
    EXPECT_THAT(Heard.Inputs, ElementsAre("pick 11", "press 11", "release 11", "shot 11"));
    EXPECT_THAT(Heard.Drags, SizeIs(1));
}

TEST_F(ScriptedShotTest, ACommandTakesItsShooterBack) {
    Open("TutorialAI");
    const auto shooter = Own(910, {0, 9});
    ShotCommand::Set("ShotToLowHp", AI);
    BeginAITurn(shooter);
    Wait(1);
    Actors().SetCurrentTurnActor(Own(908, {6, 9}));
    Wait(2);
    // The turn passes to 12 in the middle of the drag, and 11 is picked a second time before its
    // release. The 21 steps show that the drag went on and did not start over.
    EXPECT_THAT(Heard.Inputs, ElementsAre("pick 11", "press 11", "pick 11", "release 11", "shot 11"));
    EXPECT_THAT(Heard.Drags, SizeIs(21));
}

TEST_F(ScriptedShotTest, CommandsUseTheSkillsThatTheAICanAfford) {
    SelectStage("", R"(<EnemySkill Id="90001"/><EnemySkill Id="90012"/><StepInfo StartMp="14"/>)");
    Open("TutorialAI");
    const auto monster = Own(920, {0, 9});
    ShotCommand::Set("StoryMode15", AI);
    // StoryMode15 takes the usable skills in rotation. StoryMode16 may take either one, and by the
    // fifth turn none is left to use, so the first input is the pick.
    for (const char* first : {"skill 90001 on 0", "skill 90012 on 0", "skill 90001 on 0"}) {
        PlayAITurn(monster);
        EXPECT_EQ(Heard.Inputs.at(0), first);
    }
    ShotCommand::Set("StoryMode16", AI);
    PlayAITurn(monster);
    EXPECT_THAT(Heard.Inputs.at(0), AnyOf("skill 90001 on 0", "skill 90012 on 0"));
    PlayAITurn(monster);
    EXPECT_EQ(Heard.Inputs.at(0), "pick 11");
}

// The result is the entry after the last used one, wrapping from 9 to 7. An unknown last value
// gives the first entry, a single entry repeats, and an empty list gives nullopt.
TEST(SelectNotUsed, GoesRound) {
    const std::vector three{7, 8, 9};
    EXPECT_EQ(ShotCommand::SelectNotUsed(three, 8), 9);
    EXPECT_EQ(ShotCommand::SelectNotUsed(three, 9), 7);
    EXPECT_EQ(ShotCommand::SelectNotUsed(three, 5), 7);
    EXPECT_EQ(ShotCommand::SelectNotUsed(std::vector{4}, 4), 4);
    EXPECT_EQ(ShotCommand::SelectNotUsed({}, 4), std::nullopt);
}

}
