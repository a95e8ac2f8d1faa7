/*
 * Builds small battles out of scripted steps that hold one or more kinds of guidance, then checks
 * what is on screen, which shots go through and when a condition closes. Most tests hand their
 * steps to PlaySteps, which stops in the player's first turn with nothing begun; Enter then jumps
 * to a step, the taps and flings play the player, and IsShown, IsOpen, Marked and HandAngle read
 * the outcome. Step 0 is the battlefield, so a test's own steps count from 1. Many waits sit just
 * before and just after a time given in the step, so the two must be changed together.
 */
#include "battle/input/touch/UIRaycaster.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/routine/Routines.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/player/MyInfo.h"
#include "tests/battle/stages/SmallStageTest.h"

#include <set>

namespace {

using namespace Engine;
using Event = Events::EventAttributeType;
namespace Flinger = Practice::Flinger;

class GuidanceTest : public SmallStageTest {
protected:
    static constexpr int Dragon = 920, Bee = 912;
    // Names of scene objects, not of conditions. Several kinds share them, as ShotHelper and
    // ShotMonsterAlarm share the hand, so a test can't tell from the name alone which kind put it
    // there.
    static constexpr const char *Hand = "ShotHandMotion", *Line = "GuideLine_Hint", *Mark = "MarkTarget",
                                *Message = "TutorialMessage/Description";

    // The steps begin when the test enters them, in the player's first turn.
    void PlaySteps(const std::vector<std::string>& steps, int hp = 400) {
        // Step 0 carries the skills, both summoners and the player's two extra monsters. Waiting()
        // goes into it and into each later step, so that a condition that closes doesn't take the
        // story onward; the tests do that with Enter.
        std::string script =
            R"(<Skill Id="90001"/><Skill Id="90003"/><StepInfo StartMp="10">)" + Summon("Black", 1, 0, -19) +
            Summon("White", 3, 0, 19) + Kind("TurnSequence", {{"Team", "Black"}}) + Field(hp) +
            Summon("Black", Dragon, -8, -5) + Summon("Black", Bee, 9, -11) + Waiting() + "</StepInfo>";
        // An empty string is allowed and gives a step without guidance.
        for (const std::string& step : steps)
            script += LocalStep(step + Waiting(), R"(Description="MissionInfo.Goal.KillSummoner")");
        PlayStory(script + ForEver());
        ASSERT_TRUE(AwaitMyShot());
    }
    // Entering the step that is already running starts it afresh, which the hint button test
    // relies on.
    void Enter(int step) { Steps().RequestReset(step); }
    // Conditions are looked up by their Id. Null is read as closed, whether the condition has been
    // fulfilled or was never opened.
    bool IsOpen(std::string_view kind) const { return Steps().GetCondition(kind) != nullptr; }

    // A mark doesn't say whom it belongs to, so it is matched by place: an enemy counts as marked
    // when a shown mark lies less than one unit from it. Two marks on one enemy give a single id.
    std::set<int> Marked() const {
        std::set<int> ids;
        Scenes::VisitShown([&](SceneObject& object) {
            for (const auto& enemy : Arena().Actors().GetActors(TeamType::White))
                if (object.Name() == Mark &&
                    glm::distance(object.Transform.WorldPosition(), enemy->Position()) < 1)
                    ids.insert(enemy->Id());
            return true;
        });
        return ids;
    }
    // The tap runs as a routine, and the half second lets it play out. That time also counts
    // toward any delay or duration already running in the step.
    void Tap(int id) {
        Routines::Start(Flinger::Tap(ActorWith(id)->Position()));
        Wait(0.5);
    }
    // To that many degrees right of straight ahead. False when no shot comes of it.
    bool TryFling(int id, float degrees) {
        // Negative degrees aim to the left: -40 turns the straight-ahead direction 40 degrees that
        // way.
        Aim({ActorWith(id), About(Up, degrees) * Forward});
        Flinger::LetGo();
        Step(20);
        // After twenty frames the shot may still be under way or the turn may already be in
        // processing, so either one counts as a shot.
        return Arena().IsShooted || Arena().IsTurnProcessing();
    }
    static void CallOffAShot() { Events::Send(Event::OnInputRelease, Events::OnInputReleaseParam(false)); }
    // Turns the hand's up vector into degrees, counted positive to the left. Upright is (0, 1) and
    // gives 0; pointing right is (1, 0), so atan2(-1, 0) gives -90. The hand must exist in the
    // scene, as the result of Find is used unchecked.
    static float HandAngle() {
        const glm::vec3 up = Find(Hand)->Transform.LocalRotation() * Up;
        return glm::degrees(std::atan2(-up.x, up.y));
    }
};

TEST_F(GuidanceTest, WhatAKindShowsGoesWithItsStep) {
    const std::pair<std::string, std::string> text{"Locale", "MissionInfo.101.Title"};
    // One row for each kind: its parameters and the objects that must appear. A row's place
    // decides its step number, the first being step 1. Parameters are a list of pairs because a
    // key may occur twice, as Position and MonsterId do in the last row.
    const struct {
        std::string Id;
        Params Parameters;
        std::vector<std::string> Shows;
    } cases[] = {
        {"ShotHelper", {{"Direction", "1,0,1"}, {"Additional", "DestroyOnClearStep"}}, {Hand}},
        {"ShotMonsterAlarm", {}, {Hand}},
        {"ShotMonsterAlarmDelay", {{"DelayTime", "0.5"}}, {Hand}},
        {"ShowHintGuideline", {{"Direction", "1,0,0.4"}}, {Line}},
        {"HighlightTarget", {{"Team", "White"}, {"Id", "909"}}, {Mark}},
        {"SequentialHighlightTarget",
         {{"Team", "White"}, {"Id", "908"}, {"Index", "0"}, {"MonsterId", "920"}},
         {Mark, Line, Hand}},
        {"BossAlarm", {}, {"BossText"}},
        {"PellixExplain", {{"Id", "920"}}, {"ActorExplain"}},
        {"MonsterSpeechBubble",
         {text, {"Team", "White"}, {"Id", "908"}, {"DelayTime", "0"}, {"Time", "9"}},
         {"Bubbles/Monster"}},
        {"ShowTopMessage", {text, {"DelayTime", "0"}, {"Time", "9"}, {"Position", "0,0,11"}}, {Message}},
        {"ScreenText", {text, {"Time", "9"}}, {"ScreenText"}},
        {"PickTargetMonster", {{"Id", "920"}}, {"PickMark"}},
        {"SelectTargetSkill", {{"Index", "1"}}, {"SelectSkill", "Skill90003/Hand"}},
        {"ManualShot", {{"Id", "913"}, {"Direction", "1,0,1"}, {"DelayTime", "0"}}, {Line}},
        {"PuzzleHint", {{"DelayTurn", "1"}}, {"Safe/Hint"}},
        {"ShowSelectSummonMonster",
         {{"Count", "1"},
          {"Position", "-6,10"},
          {"Position", "6,10"},
          {"MonsterId", "910"},
          {"MonsterId", "916"}},
         {"SelectSummonMonsterBox"}},
    };
    std::vector<std::string> steps;
    for (const auto& kind : cases)
        steps.push_back(Kind(kind.Id, kind.Parameters));
    PlaySteps(steps);
    // The sixteen rows take steps 1 to 16, so this is 17, the closing step that ForEver() adds
    // behind them.
    const int emptyStep = static_cast<int>(steps.size()) + 1;

    int step = 0;
    for (const auto& kind : cases) {
        SCOPED_TRACE(kind.Id);
        ++step;
        // The second round leaves the step with no wait after entering it, which catches a kind
        // whose delayed start outlives its step.
        for (const double seconds : {1.0, 0.0}) { // shown, and cut short before it is
            Enter(step);
            if (seconds > 0) {
                Wait(seconds);
                for (const std::string& name : kind.Shows)
                    EXPECT_TRUE(IsShown(name)) << name;
                Film("Guidance" + kind.Id);
            }
            Enter(emptyStep);
            // Long enough for a late starter to betray itself: ShotMonsterAlarmDelay would show
            // its hand after 0.5 seconds.
            Wait(1);
            for (const std::string& name : kind.Shows)
                EXPECT_FALSE(IsShown(name)) << name;
        }
    }
    // Some rows, such as PickTargetMonster, restrict who may shoot, and that must end with the
    // step as well.
    EXPECT_TRUE(TryFling(Bee, -40)) << "Nothing holds the player back any more";
}

// The dragging hand

TEST_F(GuidanceTest, TheShotHelperComesBackUntilThePlayerShoots) {
    // Without DestroyOnClearStep the helper outlives its step. Step 2 is left empty, so a hand
    // seen there can only come from step 1.
    PlaySteps({Kind("ShotHelper", {{"Direction", "1,0,0"}}), ""});
    Enter(1);
    EXPECT_NEAR(HandAngle(), -90, 0.1);
    Enter(2);
    Aim({ActorWith(Tortoise), Forward});
    EXPECT_FALSE(IsShown(Hand));
    // This sends the release event alone and brings the hand back. The aim itself is still held,
    // so the LetGo below fires the shot.
    CallOffAShot();
    EXPECT_TRUE(IsShown(Hand));
    LetGo();
    Step(10);
    EXPECT_FALSE(IsShown(Hand));
    WaitUntil([&] { return Arena().TurnCount() == 2; });
    Step(2);
    EXPECT_TRUE(IsShown(Hand));
}

TEST_F(GuidanceTest, TheShotHelperWaitsForHesitationAndForTheHandOnASkill) {
    // OnlyErrorSituation holds the hand back until the player has hesitated for about two seconds:
    // nothing at 1.9, there at 2.1. DestroyOnClearStep clears it away before the second step looks
    // for a hand of its own.
    PlaySteps({Kind("ShotHelper", {{"Additional", "OnlyErrorSituation"},
                                   {"Additional", "DestroyOnClearStep"},
                                   {"Direction", "-1,0,0"}}),
               Kind("UseSkillHand", {{"Id", "90001"}, {"Index", "0"}}) + Kind("ShotHelper")});
    Enter(1);
    Wait(1.9);
    EXPECT_FALSE(IsShown(Hand));
    Wait(0.2);
    EXPECT_NEAR(HandAngle(), 90, 0.1);

    Enter(2);
    // Longer than the hesitation above, to show that here it is the press on the skill, not time,
    // that brings the hand.
    Wait(2.5);
    EXPECT_FALSE(IsShown(Hand));
    Press("Skill90001");
    EXPECT_TRUE(IsShown(Hand));
}

TEST_F(GuidanceTest, TheAlarmLetsItsTurnsPass) {
    PlaySteps({Kind("ShotMonsterAlarm", {{"DelayTurn", "1"}, {"DelayTime", "1.5"}})});
    Enter(1);
    // DelayTurn is 1, so the first turn awaited passes without a hand and the second brings it.
    // There it comes after DelayTime, 1.5 seconds: not yet at 1.3, shown at 1.6.
    for (const bool comes : {false, true}) {
        FlingToward({0, 0, -1}, Bee);
        AwaitNextTurn();
        Wait(1.3);
        EXPECT_FALSE(IsShown(Hand));
        Wait(0.3);
        EXPECT_EQ(IsShown(Hand), comes);
    }
}

// Lines and marks

TEST_F(GuidanceTest, TheComboDirectionLeadsToCombos) {
    PlaySteps({Kind("ShowComboActivatableDirection") + Kind("ActivateNComboAction", {{"Count", "1"}}),
               Kind("ShowComboActivatableDirection", {{"Additional", "HomingMissileCombo"}})});
    // The second step goes first because nothing is shot in it. The fling in step 1 changes the
    // field and uses up the turn.
    Enter(2);
    Tap(Tortoise);
    EXPECT_FALSE(IsShown(Line)) << "The first search waits for the turn's banner";
    Wait(1);
    // The bee stands at x = 9, well to the right, hence a direction with a clearly positive x.
    EXPECT_GT(Flinger::ShownShot(Arena()).value().Direction.x, 0.5f) << "Toward the bee, whose combo homes";

    Enter(1);
    EXPECT_FALSE(IsShown("Guide_HitPoint_Hint"));
    Tap(Bee);
    Wait(1);
    EXPECT_TRUE(IsShown("Guide_HitPoint_Hint"));
    Film("GuidanceShowComboActivatableDirection");
    FlingWell();
    EXPECT_FALSE(IsShown(Line));
    EXPECT_FALSE(IsShown("Guide_HitPoint_Hint"));
    AwaitNextTurn();
    // Count is 1, so a closed condition proves that the shot really made a combo and that the line
    // led where it promised.
    EXPECT_FALSE(IsOpen("ActivateNComboAction"));
}

TEST_F(GuidanceTest, TheHintLineGoesWithAnotherMonsterAndMarksWithTheirTimeOrTheShot) {
    PlaySteps(
        {Kind("ShowHintGuideline", {{"Direction", "0,0,1"}, {"Additional", "RemoveOnChangeShotActor"}}) +
             Kind("HighlightTarget", {{"Team", "White"}, {"Id", "909"}, {"Time", "2"}}),
         Kind("HighlightTarget", {{"Team", "White"}, {"Id", "909"}, {"Additional", "Shot"}})});
    Enter(1);
    Tap(Tortoise);
    EXPECT_TRUE(IsShown(Line));
    Tap(Bee);
    EXPECT_FALSE(IsShown(Line));
    // The two taps have used one of the mark's two seconds. The wait below brings it to three,
    // past its end.
    EXPECT_TRUE(IsShown(Mark));
    Wait(2);
    EXPECT_FALSE(IsShown(Mark));

    Enter(2);
    // This mark has no Time but ends with the shot, so it must outlast the two seconds that ended
    // the earlier one.
    Wait(3);
    EXPECT_TRUE(IsShown(Mark));
    FlingToward({0, 0, -1}, Tortoise);
    Wait(1);
    EXPECT_FALSE(IsShown(Mark));
}

TEST_F(GuidanceTest, TheSequenceOfTargetsMovesOnAndItsLineHitsEach) {
    // The numbers count the Team, Id and Index entries. The first list has two teams, two ids and
    // one index, so the condition is refused and never opens; the second list adds the missing
    // index.
    ExpectError("Param count not matched, 2, 2, 1");
    const Params two{{"Team", "White"}, {"Id", "908"}, {"Index", "0"}, {"Team", "White"}, {"Id", "909"}};
    Params whole = two;
    whole.emplace_back("Index", "0");
    // With 20 hit points in place of 400, one hit is enough to kill, and the sequence can be
    // followed by who is dead.
    PlaySteps({Kind("SequentialHighlightTarget", two), Kind("SequentialHighlightTarget", whole)}, 20);
    Enter(1);
    EXPECT_FALSE(IsOpen("SequentialHighlightTarget"));

    Enter(2);
    for (const int target : {Hedgehog, Frog}) {
        Wait(1.5);
        // The whole set is compared, so a mark left on the previous target or set too early on the
        // next one fails as well.
        EXPECT_EQ(Marked(), std::set{target});
        FlingWell();
        AwaitNextTurn();
        EXPECT_TRUE(ActorWith(target)->IsDead()) << target;
    }
    EXPECT_FALSE(IsShown(Line));
}

// Forced actions

TEST_F(GuidanceTest, NothingButThePickedTargetGoesOn) {
    PlaySteps({Kind("PickTargetMonster", {{"Id", "920"}})});
    // The tortoise is picked before the step begins, since afterwards no tap on another monster
    // would be accepted. It must still be the shooter after the tap on the bee.
    Tap(Tortoise);
    Enter(1);
    EXPECT_FALSE(TryFling(Tortoise, 0));
    Tap(Bee);
    EXPECT_EQ(Arena().CurrentTurnActor()->Id(), Tortoise);
    EXPECT_TRUE(TryFling(Dragon, 0));
    EXPECT_FALSE(IsOpen("PickTargetMonster"));
}

TEST_F(GuidanceTest, AForcedShotIsRefusedOrMadeExact) {
    PlaySteps({Kind("ManualShot", {{"Id", "913"}, {"Direction", "0,0,5"}, {"DelayTime", "0"}})});
    Enter(1);
    // Fourteen degrees off is refused on either side, while ten is accepted below. The limit lies
    // between them.
    EXPECT_FALSE(TryFling(Tortoise, 14));
    EXPECT_TRUE(IsShown("Goal"));
    Film("GuidanceAimingError");
    EXPECT_FALSE(TryFling(Tortoise, -14));
    // Counted from the second refusal: the notice is still up after TryFling's twenty frames and
    // two seconds, and gone 0.3 seconds later.
    Wait(2);
    EXPECT_TRUE(IsShown("FixedDescription"));
    Wait(0.3);
    EXPECT_FALSE(IsShown("FixedDescription"));
    Tap(Bee);
    EXPECT_EQ(Arena().CurrentTurnActor()->Id(), Tortoise);

    ASSERT_TRUE(TryFling(Tortoise, 10));
    EXPECT_FALSE(IsShown(Line));
    AwaitNextTurn();
    // The shot was aimed ten degrees off, which over ten units would drift about 1.7 sideways.
    // Ending at x = 0 shows that it flew along the demanded direction, not the player's.
    EXPECT_NEAR(ActorWith(Tortoise)->Position().x, 0, 0.01);
    EXPECT_FALSE(IsOpen("ManualShot"));
}

TEST_F(GuidanceTest, AForcedSkillGoesOnlyOnItsTargetAndTheMessageWaitsForIt) {
    // The message has no delay of its own, yet it must stay away while the forced skill is open,
    // and it appears once that is done. Index counts the skills from 0, so 1 is Skill90003.
    PlaySteps({Kind("ShowTopMessage", {{"Locale", "MissionInfo.101.Title"},
                                       {"DelayTime", "0"},
                                       {"Time", "1"},
                                       {"Additional", "RemoveOnShot"}}) +
               Kind("SelectTargetSkill", {{"Index", "1"}, {"MonsterId", "920"}})});
    Enter(1);
    EXPECT_FALSE(TryFling(Tortoise, 0));
    EXPECT_TRUE(IsShown("Goal"));
    Press("Skill90003");
    Wait(0.5);
    EXPECT_TRUE(IsShown("SelectHand"));
    Film("GuidanceSkillTarget");
    // The wrong target gets no shield and doesn't use up the skill: the tap on the dragon below
    // still casts it without a new press.
    Tap(Bee);
    EXPECT_EQ(ActorWith(Bee)->Shield(), 0);
    EXPECT_FALSE(IsShown(Message));
    Tap(Dragon);
    Wait(2);
    EXPECT_GT(ActorWith(Dragon)->Shield(), 0);
    EXPECT_FALSE(IsOpen("SelectTargetSkill"));
    EXPECT_FALSE(IsShown("SelectHand"));
    EXPECT_TRUE(IsShown(Message));
    EXPECT_TRUE(TryFling(Tortoise, 0));
    WaitUntil([] { return !IsShown(Message); }); // the server's answer takes it away
}

TEST_F(GuidanceTest, InTheFirstMissionsAHandPointsAtTheHintButtonBeforeTheSolutionPlays) {
    constexpr const char* hand = "Safe/Hint/Hand";
    // The nested PickTargetMonster is the solution, and PickMark on screen is the sign that it has
    // begun.
    PlaySteps(
        {Kind("PuzzleHint", {{"DelayTurn", "1"}},
              R"(<SubCondition Id="PickTargetMonster"><Param Type="Id" Value="920"/></SubCondition>)")});
    Enter(1);
    Wait(0.5);
    EXPECT_TRUE(IsShown("Safe/Hint"));
    EXPECT_FALSE(IsShown(hand));
    ::Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::Mission, 3);
    Enter(1);
    Wait(0.5);
    EXPECT_TRUE(IsShown(hand));
    Film("GuidanceHintButtonHand");
    // Entered once more, the step starts the solution by itself, with no press on the button, and
    // the hand has nothing left to point at.
    Enter(1);
    Wait(0.5);
    EXPECT_FALSE(IsShown(hand));
    EXPECT_TRUE(IsShown("PickMark"));
}

// Explanations

TEST_F(GuidanceTest, ACardBlocksTheArenaUntilItIsTouchedAndLeavesTheNextStepItsBlock) {
    // Played without PlaySteps and its Waiting(), so here the steps do end by themselves and
    // CurrentStepIndex can be checked.
    PlayStory(Step0(Field() + Kind("PellixExplain", {{"Id", "90001"}}) +
                    Kind("PellixExplain", {{"Id", "3"}}) +
                    Kind("TutorialSystemMessage", {{"Locale", "MissionInfo.101.Title"}})) +
              LocalStep(Kind("BlockShotInput", {{"Enable", "true"}}) + Kind("BossAlarm")) + ForEver());
    Wait(3); // the message has gone, and let go of the arena
    Film("GuidanceSummonerCard");
    EXPECT_TRUE(Battle::UIRaycaster::Instance()->IsBlocked());
    Press("ActorExplain/Shade");
    EXPECT_EQ(Steps().CurrentStepIndex(), 1);
    // The card and BlockShotInput both block the arena. Closing the card may give back only its
    // own block, or the next step would begin unprotected.
    EXPECT_TRUE(Battle::UIRaycaster::Instance()->IsBlocked());
    // BossAlarm runs out within this time and ends the step, which takes the step's block with it.
    Wait(2.6);
    EXPECT_EQ(Steps().CurrentStepIndex(), 2);
    EXPECT_FALSE(Battle::UIRaycaster::Instance()->IsBlocked());
}

TEST_F(GuidanceTest, AnotherMonsterIsSuggestedButNeverInTheFirstTurn) {
    PlaySteps({Kind("PickShotBubble")});
    Enter(1);
    // Turn changes are sent as bare events, so that forty of them need no shots. The shooter stays
    // the same throughout.
    Events::OnChangeTurnParam turn;
    turn.Team = TeamType::Black;
    for (int turns = 0; turns < 20; ++turns) {
        Events::Send(Event::OnChangeTurn, &turn);
        ASSERT_FALSE(IsShown("PickMark"));
        // Sent after each turn change, this keeps the suggestion away for all twenty. Without it,
        // in the next loop, one of them brings the mark.
        Events::Send(Event::OnMonsterDeadExplain);
    }
    for (int turns = 0; turns < 20 && !IsShown("PickMark"); ++turns)
        Events::Send(Event::OnChangeTurn, &turn);
    Wait(2);
    Film("GuidancePickShotBubble");
    ASSERT_TRUE(IsShown("Bubbles/Monster"));
    PressAt(PlaceOf("PickMark"));
    // Which monster is suggested isn't fixed, so the test asks only that it is another one.
    EXPECT_NE(Arena().CurrentTurnActor()->Id(), Tortoise);
    EXPECT_FALSE(IsOpen("PickShotBubble"));
    EXPECT_FALSE(IsShown("Bubbles/Monster"));
}

TEST_F(GuidanceTest, TextsHoldTheirStepForTheirTime) {
    const std::pair<std::string, std::string> text{"Locale", "MissionInfo.101.Title"};
    PlaySteps({Kind("ScreenText", {text, {"DelayTime", "1"}, {"Time", "1"}}) +
               Kind("MonsterSpeechBubble",
                    {text, {"Team", "Black"}, {"Id", "920"}, {"DelayTime", "1"}, {"Time", "3"}}) +
               Kind("ShowMissionMessage", {text, {"DelayTime", "2"}}) +
               Kind("ShowTopMessage", {text,
                                       {"DelayTime", "0"},
                                       {"Time", "1"},
                                       {"Additional", "ShowWhenChangeToTargetTurn"},
                                       {"Team", "Black"}})});
    // The checks fall at about 0.9, 1.9, 2.9 and 4.1 seconds. The screen text runs from 1 to 2,
    // the bubble from 1 to 4, and the mission message starts at 2. The top message has no delay
    // but waits for a change to Black's turn, so it is absent from the first check.
    Enter(1);
    Wait(0.9);
    EXPECT_FALSE(IsShown("ScreenText") || IsShown("Bubbles/Monster") || IsShown(Message));
    Wait(1);
    EXPECT_EQ(TextOf("ScreenText"), "Straight and True");
    Wait(1);
    EXPECT_FALSE(IsOpen("ScreenText"));
    EXPECT_EQ(TextOf("Centre/Title"), "Straight and True");
    Film("GuidanceShowMissionMessage");
    EXPECT_TRUE(IsOpen("MonsterSpeechBubble"));
    Wait(1.2);
    EXPECT_FALSE(IsOpen("MonsterSpeechBubble"));

    FlingToward({0, 0, -1}, Bee);
    AwaitNextTurn();
    EXPECT_TRUE(IsShown(Message));
    Wait(1.1);
    EXPECT_FALSE(IsOpen("ShowTopMessage"));
}

}
