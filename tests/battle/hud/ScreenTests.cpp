/*
 * Drives the battle screen as a whole: the ways out of a battle and the questions they ask, the
 * aiming outline, touches on the field, a replay's speed and the box for a lost connection.
 * IsAsking tells whether a question is open and Choose answers it by the label of a button. What
 * an answer did is then read from Battle.Asked, where requests to the battle gather, or from
 * Game->Loaded when the screen is left for the lobby.
 */
#include "battle/core/world/WallEntity.h"
#include "battle/hud/screen/InGameModel.h"
#include "battle/input/touch/UIRaycaster.h"
#include "engine/device/Device.h"
#include "engine/scene/Time.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "engine/world/Camera.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "tests/battle/hud/HudTest.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/ReconnectMessageBox.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace Events;
using testing::HasSubstr;
using UI2::ReconnectMessageBox;

namespace {

class BattleScreen : public HudTest {
protected:
    static bool IsAsking() { return static_cast<bool>(Scenes::FindComponent<UI2::MessageBox>()); }
    static void Choose(const std::string& answer) {
        // Gives the box time to open before its button is clicked. A question must already have
        // been asked when this is called.
        Wait(0.4);
        for (const auto& button :
             Scenes::FindComponent<UI2::MessageBox>()->Owner().GetAllFromChildren<Button>(true))
            if (const auto label = button->Owner().GetFromChildren<Text>();
                label && label->GetText() == answer)
                return button->Click();
        ADD_FAILURE() << "No answer " << answer;
    }
};

TEST_F(BattleScreen, TheBackKeyAsksWhetherToGiveUpUntilThePlayerHas) {
    Enter();
    PressBack();
    EXPECT_TRUE(IsAsking());
    PressBack();
    EXPECT_FALSE(IsAsking());
    Battle.MayLeave = false; // the line is down
    // The first request gets no leave, so the same question must come back and can be answered
    // again. The second gets it, and from then on the back key no longer offers to give up.
    for (const char* asked : {"Surrender; ", "Surrender; Surrender; "}) {
        PressBack();
        Choose("Give up");
        EXPECT_EQ(Battle.Asked, asked);
        Battle.MayLeave = true;
    }
    PressBack();
    EXPECT_NE(TextOf("MessageBox/Panel/Header/Title"), "Give up?");
}

TEST_F(BattleScreen, WhileItLoadsTheBackKeyAsksAboutThisBattle) {
    Enter();
    // The model still holds the kind of mission from an earlier battle while this one loads. If
    // the back key went by it, the question would be the one for a stage, without this answer.
    Hud::InGameModel::Instance().ArenaMissionType =
        Common::Types::ArenaMissionType::Mission; // the one before
    PressBack();
    Choose("Give up");
    EXPECT_EQ(Battle.Asked, "Surrender; ");
}

TEST_F(BattleScreen, TheExitButtonComesWithTheFirstTurnAndTheResultTakesItsQuestionAway) {
    Enter();
    EXPECT_FALSE(IsShown("Exit"));
    // The button comes with this event, which marks the first turn, and needs a frame to appear.
    Send(Event::OnSetShotable, OnSetShotableParam());
    Step();
    Press("Exit");
    EXPECT_TRUE(IsAsking());
    // Asking alone does not end the battle. Its real end does, and closes the open question as
    // well, so that nobody can answer it too late.
    EXPECT_FALSE(Hud::InGameController::Instance()->IsEnd());
    EndBattle();
    EXPECT_FALSE(IsAsking());
    EXPECT_TRUE(Hud::InGameController::Instance()->IsEnd());
}

TEST_F(BattleScreen, AStoryStageIsLeftOrRetriedByItsSkipButton) {
    Me().PrepareBattle(MatchType::Mission, 5);
    Enter();
    Send(Event::OnSetShotable, OnSetShotableParam());
    // A story stage has its Skip button in place of Exit, and there is no opponent to send
    // emotions to.
    EXPECT_FALSE(IsShown("Exit"));
    EXPECT_FALSE(IsShown("Emotions/On"));
    Press("Skip/Button");
    Choose("Retry");
    Press("Skip/Button");
    Choose("Leave");
    // Both answers reached the battle in the order in which they were given, and neither was a
    // surrender.
    EXPECT_EQ(Battle.Asked, "Retry; End 4; ");
}

TEST_F(BattleScreen, APracticeHasOneWayOutOnEveryScreen) {
    Me().PrepareBattle(MatchType::Mission, 201);
    Enter();
    Send(Event::OnSetShotable, OnSetShotableParam());
    for (const glm::vec2 size : {glm::vec2(720, 1280), glm::vec2(720, 1680), glm::vec2(1280, 1280)}) {
        Screen::SetSize(size);
        Step(2);
        // Looks at what a touch would meet where Exit has its place. It must belong to Skip, or
        // the player would have two ways out, and this has to hold for a normal, a tall and a
        // square screen.
        EXPECT_TRUE(Pointers::At(PlaceOf("Exit"))->IsBelow(*Find("Skip"))) << size.x << " x " << size.y;
    }
    SavePicture("HudPracticeWide");
}

TEST_F(BattleScreen, AStoryStageThatIsOverIsNeitherLeftNorRetried) {
    Me().PrepareBattle(MatchType::Mission, 5);
    Enter();
    Press("Skip/Button");
    EXPECT_EQ(TextOf("MessageBox/Panel/Header/Title"), "Leave the stage?");
    SavePicture("HudStageExit");
    EndBattle();
    EXPECT_FALSE(IsAsking());
    // After the end the back key must not open the question again, and closing the box counts as
    // no answer.
    PressBack();
    EXPECT_FALSE(IsAsking());
    EXPECT_EQ(Battle.Asked, "");
}

TEST_F(BattleScreen, AFirstLessonCanBeLeftWithTheGameOnly) {
    Me().PrepareBattle(MatchType::Mission, 1);
    Enter();
    PressBack();
    Choose("Quit");
    // The only way out of this lesson is to quit the app, so the request goes to the device and
    // the battle hears nothing.
    EXPECT_TRUE(Device().IsQuitRequested());
    EXPECT_EQ(Battle.Asked, "");
}

TEST_F(BattleScreen, TheOutlineLiesOnTheWallsWhileThePlayerAims) {
    Enter();
    std::vector<Ref<Battle::WallEntity>> walls;
    Scenes::VisitShown([&](SceneObject& object) {
        if (const auto wall = object.Get<Battle::WallEntity>())
            walls.push_back(wall);
        return true;
    });
    // Handing over the walls only prepares the outline. It shows from the press until the release.
    Send(Event::OnInitOutlineWall, OnInitOutlineWallParam(walls));
    EXPECT_FALSE(IsShown("ShotOutline"));
    Send(Event::OnInputPress);
    // 35 by 49 at a scale of 25 makes 875 by 1225.
    EXPECT_EQ(Find("ShotOutline/Image")->Transform.Size(), glm::vec2(35, 49) * 25.f);
    EXPECT_EQ(Find("ShotOutline/Image")->ChildCount(), 16);
    SavePicture("HudOutline");
    Send(Event::OnInputRelease);
    EXPECT_FALSE(IsShown("ShotOutline"));
}

TEST_F(BattleScreen, AMonsterAtTheFarWallKeepsItsHitPointsBelowTheOpponentsPanel) {
    Enter(White);
    ActorOf(13).Owner().Transform.SetWorldPosition({8, 0, -21.4f});
    Step(2);
    const float bar = Camera::Main()->ToScreen(At(13, "Gauge")->Transform.WorldPosition()).y;
    // Heights count from the bottom of a screen 1280 high, so the bar belongs at 1121, give or
    // take 15.
    EXPECT_NEAR(bar, 1280 - 124 - 35, 15);
    SavePicture("HudFarWall");
}

TEST_F(BattleScreen, NoBannerKeepsATouchFromTheField) {
    Enter();
    ChangeTurn(Black);
    // Brings up as many messages as possible at once, since each of them might lie over the field
    // and catch touches meant for it.
    Send(Event::OnChangeTeamDamageRate, OnChangeTeamDamageRate(0.5f, 0));
    Send(Event::OnRageMode, OnRageModeParam(Black, true));
    Send(Event::OnTurnTimeOver, OnTurnTimeOverParam(10, Black));
    Send(Event::OnSkillActive, OnSkillActiveParam({Boom4}, true));
    Send(Event::OnShowSpeechBubble, OnShowSpeechBubbleParam({}, 0, true, "Now!", ""));
    Answer(Boom4, Toggle::Select, {Boom4});
    Answer(Shield3, Toggle::Select, {Boom4, Shield3});
    Answer(Heal3, Toggle::Not_Enough_Mana, {Boom4, Shield3});
    ChangeHp(21, 100, -100);
    Wait(0.4);
    const auto touches = Battle::UIRaycaster::Instance();
    // Tries a point every 20 pixels, from 210 to 1130 in height and over the full width, and names
    // the object that is in the way. The two points after the loop lie just outside and must be
    // caught, which shows that the check does find the panels.
    for (int y = 210; y < 1150; y += 20)
        for (int x = 10; x < 720; x += 20)
            ASSERT_FALSE(touches->IsEntered({x, y})) << Pointers::At({x, y})->Path();
    EXPECT_TRUE(touches->IsEntered({360, 190}));
    EXPECT_TRUE(touches->IsEntered({360, 1170}));
}

TEST_F(BattleScreen, AReplaysSpeedGoesRoundAndWaitsWhileItIsPaused) {
    WatchReplay();
    Enter();
    // Each press goes one speed on, and after x0.5 the round closes at x1.
    for (const auto& [label, scale] : {std::pair("x1.5", 1.5f), {"x2", 2.f}, {"x0.5", 0.5f}, {"x1", 1.f}}) {
        Press("Fast");
        EXPECT_EQ(TextOf("Fast/Text"), label);
        EXPECT_EQ(Time::Scale(), scale);
    }
    Press("Pause");
    // While paused, the button still moves the choice on to x1.5, but the scale stays 0. Play then
    // starts with the new speed and not with the one from before the pause.
    Press("Fast");
    EXPECT_EQ(Time::Scale(), 0);
    Press("Play");
    EXPECT_EQ(Time::Scale(), 1.5f);
}

TEST_F(BattleScreen, InAReplayTheBackKeyAsksOnceWhetherToLeave) {
    WatchReplay();
    Enter();
    PressBack();
    // The second press closes the question that the first one opened, and the third asks anew.
    PressBack();
    EXPECT_FALSE(IsAsking());
    PressBack();
    Choose("Leave");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
    EXPECT_EQ(Battle.Asked, "");
}

TEST_F(BattleScreen, TheReconnectBoxShowsOnlyForTroubleThatThePlayerWouldNotice) {
    // Each trouble is tried in both turns. A shot matters only in the player's own turn, a long
    // loss or a late ping only in the opponent's, and a late ping after the shot or the end of the
    // time in either.
    const struct {
        const char* Trouble;
        void (*Trigger)();
        bool InMyTurn, InTheirs;
    } cases[] = {
        {"shot", ReconnectMessageBox::OnTriggerShot, true, false},
        {"long loss", ReconnectMessageBox::OnTriggerLongDisconnect, false, true},
        {"late ping", [] { ReconnectMessageBox::OnTriggerLatePing(false); }, false, true},
        {"late ping after the shot", [] { ReconnectMessageBox::OnTriggerLatePing(true); }, true, true},
        {"time is up", ReconnectMessageBox::OnTriggerZero, true, true},
    };
    for (const auto& [trouble, trigger, inMyTurn, inTheirs] : cases)
        for (const bool isMyTurn : {true, false}) {
            // The turn has to be set before the trigger, which decides by it whether to show the
            // box.
            ReconnectMessageBox::SetTurn(isMyTurn);
            trigger();
            EXPECT_EQ(IsShown("ReconnectMessageBox"), isMyTurn ? inMyTurn : inTheirs) << trouble;
            // Takes the box away, so that the next case does not find it still open.
            ReconnectMessageBox::OffTriggerPing();
        }

    ReconnectMessageBox::SetTurn(true);
    // The same shot opened the box in the table above. With the game online it must stay closed.
    Analytics::CheckNetworkAlarm::Instance()->IngameOnline = true;
    ReconnectMessageBox::OnTriggerShot();
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
    // Running out of time opened the box in both turns, but in a replay it may not.
    Game->Context = App::GameContextType::Replay;
    ReconnectMessageBox::OnTriggerZero();
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
}

TEST_F(BattleScreen, TheOpponentsSecondsRunOnBehindTheOwnTrouble) {
    // Parts of a second are cut off, so 29.9 reads 29.
    ReconnectMessageBox::OpponentTriggerOn(29.9f);
    EXPECT_THAT(TextOf("Theirs/Message"), HasSubstr(" 29s "));
    ReconnectMessageBox::OnTriggerZero();
    EXPECT_FALSE(IsShown("Theirs"));
    // The player's own trouble hides the opponent's message, but its clock goes on: 1.1 seconds
    // later 28.8 are left, which reads 28.
    Wait(1.1);
    ReconnectMessageBox::OffTriggerRecovery();
    EXPECT_THAT(TextOf("Theirs/Message"), HasSubstr(" 28s "));
    // Longer than the time that is left, so the count must stop at 0 and not go below it.
    Wait(32);
    EXPECT_THAT(TextOf("Theirs/Message"), HasSubstr(" 0s "));
    ReconnectMessageBox::CloseMsgBox();
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
}

}
