/*
 * Checks what is laid over a battle to guide the player: spoken lines, gauges, popups and bubbles,
 * the goal of the current step, and the intro of a stage. The tests show something through the
 * overlay or the banners, move time on by steps and waits or touch an object by its name, and then
 * read the returned task and what is visible. The goal also reacts to global input and turn
 * events, which its test sends itself.
 */
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/spare/MissionLoading.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "tests/battle/support/BattleTest.h"

namespace {

using namespace Battle;
using namespace Common::Types;
using Engine::SceneObject;
using Events::EventAttributeType;

class OverlayTest : public BattleTest {
protected:
    static TutorialMessage& Overlay() { return *TutorialMessage::Instance(); }
    // Only the duration differs between the lines; the speaker, face and flags do not matter to
    // these tests.
    static TutorialMessage::Task Say(float seconds) {
        return Overlay().OnShowNpcMessage("Hello", SpeakerNpcType::Npc_2, NpcFaceType::Sad,
                                          NpcMessageAnimationType::None, seconds, false, false, false);
    }
};

TEST_F(OverlayTest, OneFreshTouchEndsAllThatWaitForOne) {
    const auto gauge = Overlay().OnMonsterDeadDamage(500, 500, 0, true);
    EXPECT_EQ(Find("Delta")->Transform.LocalPosition().x, 747);
    EXPECT_EQ(Find("Delta")->Transform.Size().x, 200);
    const auto rage = Overlay().OnShowRageModePopup(true, "{0} {1}");
    Press("Blank");
    EXPECT_TRUE(gauge->IsEnd() && rage->IsEnd());
    EXPECT_FALSE(IsShown("DeadGauge") || IsShown("MyRage") || IsShown("Blank"));

    // Nine seconds are far more than this part takes, so only the tap can remove the line. That
    // tap must not count for the gauge, which waits for a touch of the blank.
    Say(9);
    const auto waiting = Overlay().OnMonsterDeadDamage(500, 500, 0, true);
    Press("Dialogue");
    EXPECT_FALSE(waiting->IsEnd());
    Press("Blank");
    EXPECT_TRUE(waiting->IsEnd()) << "The line that was tapped away has taken the blank with it";

    Overlay().OnShowDirectionMessage("Wait");
    // The finger is already down when the popup appears. Neither holding it for five frames nor
    // lifting it may count as the touch that ends the popup.
    Hold("Blank");
    const auto next = Overlay().OnShowSummonerActionPopup(true, "Not with that finger");
    Step(5);
    Release();
    EXPECT_FALSE(next->IsEnd());
}

TEST_F(OverlayTest, TheBlankStaysUntilTheLastTimedMessageIsOver) {
    // The line is over after 1.2 seconds, but the blank has to stay for the direction message,
    // which has ended by 2.4 seconds.
    const auto line = Say(1), direction = Overlay().OnShowDirectionMessage("Wait");
    Wait(1.2);
    EXPECT_TRUE(line->IsEnd() && IsShown("Blank"));
    Wait(1.2);
    EXPECT_TRUE(direction->IsEnd() && !IsShown("Blank"));
}

TEST_F(OverlayTest, ALineIsNotHiddenByWhatWasLeftOfTheOneBefore) {
    Say(1);
    Press("Dialogue");
    // The first line would have run until about 1 second. At 1.5 that time has passed, while the
    // second line still has half a second to go.
    const auto second = Say(2);
    Wait(1.5);
    EXPECT_TRUE(IsShown("Dialogue")) << "by the time of the one that was tapped away";
    // Stepping frame by frame stops right when the second line ends, so the third one starts while
    // the second may still be closing. At 0.9 it is within its own second.
    while (!second->IsEnd())
        Step();
    Say(1);
    Wait(0.9);
    EXPECT_TRUE(IsShown("Dialogue")) << "by the closing of the one that ran out";
    Wait(0.5);
    // By now the third line has run out as well. The next must stand at full scale at once,
    // without a step in between.
    Overlay().OnShowNpcMessage("Again", 1);
    EXPECT_EQ(Find("Dialogue")->Find("Stage/Box")->Transform.LocalScale().x, 1);
}

TEST_F(OverlayTest, ABubbleFollowsItsLatestMonsterStaysOnTheScreenAndOutlivesIt) {
    LoadMap();
    const auto first = SceneObject::Create("First"), second = SceneObject::Create("Second");
    Overlay().OnShowMonsterSpeechBubbleMessage(first, "One");
    // The mark is on the second monster, so its place on the screen tells where the tail of the
    // bubble has to point.
    Overlay().OnShowPickMonster(second);
    Overlay().OnShowMonsterSpeechBubbleMessage(second, "Two");
    // Far enough to the side that the bubble cannot stay centred: its tail keeps within 1 of the
    // mark, while its body lies more than 50 to the left.
    second->Transform.SetWorldPosition({14, 0, 0});
    Step();
    EXPECT_NEAR(PlaceOf("Monster/Tail").x, PlaceOf("PickMark").x, 1);
    EXPECT_LT(PlaceOf("Monster").x, PlaceOf("PickMark").x - 50);
    // The bubble loses the object it follows, and the next step must cope with that and keep the
    // text.
    SceneObject::Destroy(second);
    Step();
    EXPECT_EQ(TextOf("Monster"), "Two");
}

TEST_F(OverlayTest, ThePromptsThatNoLessonShowsCanBeRead) {
    LoadMap();
    Overlay().OnShowStunMessage();
    EXPECT_EQ(TextOf("Stun/EffectText"), "Takes 50% more damage");
    Overlay().OnShowRevivePopup(false, "Fallen monsters come back after a few turns.");
    Overlay().OnShowFixedDescMessage("Follow the line");
    Overlay().SetEnableSkillMessage(true, 3, 4);
    Overlay().OnShowHintButton();
    Overlay().OnShowHintButtonHand();
    Overlay().OnShowSummonerSpeechBubbleMessage(true, "Leave it to me!");
    Wait(0.5);
    // The pictures are for the eye. Only the text of the stun message and the end of the popup are
    // checked here.
    SavePicture("OverlayPrompts");
    const auto popup = Overlay().OnShowPopupMessage(TutorialMessage::PopupType::SummonerStun);
    Step();
    SavePicture("OverlayPopup");
    Press("Popup/Button");
    EXPECT_TRUE(popup->IsEnd());
}

TEST_F(OverlayTest, TheGoalKeepsOutOfTheWayOfAShot) {
    Build(R"(<Object name="Main Canvas" fill="parent"/>)");
    MissionStateMessage& banners = *MissionStateMessage::Instance();
    // The param lives on the stack, which works because the event is handled before Send returns;
    // the checks below rely on the same and take no step.
    const auto release = [](bool isShot) {
        Events::OnInputReleaseParam param;
        param.IsShot = isShot;
        Events::Send(EventAttributeType::OnInputRelease, &param);
    };
    // The last argument marks a reset. As no goal has been announced before, a release without a
    // shot has nothing to bring back.
    banners.OnSetStepMessage("MissionInfo.1.Step1", {}, true);
    release(false);
    EXPECT_FALSE(IsShown("Goal")) << "There is none yet";
    banners.OnSetStepMessage("MissionInfo.1.Step1", {}, false);
    Events::Send(EventAttributeType::OnInputPress);
    EXPECT_FALSE(IsShown("Goal"));
    release(false);
    EXPECT_TRUE(IsShown("Goal"));
    // A release without a shot brings the goal back at once, but after a real shot it stays away
    // until the turn can end.
    release(true);
    EXPECT_FALSE(IsShown("Goal"));
    Events::Send(EventAttributeType::OnTurnEndAvailable);
    EXPECT_TRUE(IsShown("Goal"));
    using enum Common::Types::ToggleSkillResult;
    // Only a selected skill hides the goal. The list ends with Select so that the goal is hidden
    // when the reset below has to show it.
    for (const auto result : {Select, Deselect, Not_Enough_Mana, Select}) {
        Events::Send(EventAttributeType::OnToggleSkillResult,
                     Events::OnToggleSkillResultParam(90004, result, {}));
        EXPECT_EQ(IsShown("Goal"), result != Select);
    }
    banners.OnSetStepMessage("MissionInfo.1.Step1", {}, true);
    EXPECT_TRUE(IsShown("Goal")) << "A reset drops the skill";

    // After clearing, the end of a turn no longer brings the goal back, but a reset to the step
    // does.
    banners.ClearStepMessage();
    Events::Send(EventAttributeType::OnTurnEndAvailable);
    EXPECT_FALSE(IsShown("Goal"));
    banners.OnSetStepMessage("MissionInfo.1.Step1", {}, true);
    EXPECT_TRUE(IsShown("Goal")) << "A reset has gone back to it";

    // With neither title nor text there is nothing to wait for, so the task has ended when it is
    // returned.
    EXPECT_TRUE(banners.OnSetMessage("", "")->IsEnd());
    const auto title = banners.OnSetMessage("Puzzle 1", "Straight and True");
    Wait(2.4);
    EXPECT_TRUE(title->IsEnd() && !IsShown("Centre"));
    banners.OnShowStateMessage(MissionStateMessage::StateType::Next, 2);
    EXPECT_EQ(TextOf("Verdict"), "Solved!");
}

TEST_F(OverlayTest, TheIntroOfAStageEndsOnceAfterTwoSeconds) {
    int ends = 0;
    SceneObject::Create("Intro")->Add<MissionLoading>()->OnFInishVsAni.Add([&] { ++ends; });
    Wait(1.9);
    EXPECT_EQ(ends, 0);
    // At 2.9 seconds in all, the count must be exactly 1, which also rules out a second call in
    // the time after the first.
    Wait(1);
    EXPECT_EQ(ends, 1);
}

}
