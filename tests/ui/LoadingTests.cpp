/*
 * Checks the window that covers the screen during a load, with its bar, tips and fade, and the
 * busy panel that takes touches while an answer is awaited. The first fixture starts with the
 * window up, so touches and drawing order are judged against it. The second hides that window and
 * lays three screens with buttons over each other, to see which of them a tap reaches when the
 * panel goes. Pressed buttons write their names into Heard.
 */
#include "engine/animation/Animator.h"
#include "engine/routine/Routines.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "tests/support/SlowPhone.h"
#include "tests/ui/UiTest.h"
#include "ui/loading/BusyPanel.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"

#include <set>

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class LoadingTest : public UiTest {
protected:
    const Ref<LoadingWnd> Window = Load<LoadingWnd>("ui2/common:LoadingWnd");

    float Alpha() const { return Window->Get<FadeGroup>()->Alpha(); }
    // Runs a fade to its end. 0.8 s is enough for that, while at 0.6 s the window is still partly
    // visible.
    void FadeAway() const {
        Routines::Start(Window->Fade());
        Wait(0.8);
    }
};

TEST_F(LoadingTest, TheBarGetsThereInTenFramesAndOnlyAFullOneIsCelebrated) {
    Window->Do();
    Window->SetProgress(0.3f);
    Step(4);
    // A tenth of the way per frame makes 0.03 here. Four frames give 0.12, and the tolerance
    // admits four to six frames' worth, 0.12 to 0.18.
    EXPECT_NEAR(Get<Picture>("Filling")->FillAmount(), 0.15f, 0.031f);
    Step(20);
    EXPECT_EQ(TextOf("Progress"), "30%");
    // No frame passes before the text is read: a lower value has to show at once instead of
    // sliding back.
    Window->SetProgress(0.1f);
    EXPECT_EQ(TextOf("Progress"), "10%");
    // The bar has come to rest at 30% by now, so resting alone must not start the celebration.
    EXPECT_NE(Window->Get<Animator>()->State(), "ani_done");

    Window->SetProgress(1);
    Step(11);
    EXPECT_EQ(TextOf("Progress"), "100%");
    EXPECT_EQ(Window->Get<Animator>()->State(), "ani_done");
}

TEST_F(LoadingTest, ANewLoadStartsFromNothingWhileTheOldBarStillMoves) {
    Window->SetProgress(1);
    Step(3);
    Window->Do();
    // Long enough for the old bar to have reached 100%, had Do left its target standing.
    Step(20);
    EXPECT_EQ(TextOf("Progress"), "0%");
}

TEST_F(LoadingTest, EachLoadDrawsATipAndNoTipsAreNoError) {
    std::set<std::string> tips;
    // Single draws may repeat. Even with just two equally likely tips, the same one fifty times
    // over has odds of 1 to 2^49.
    for (int load = 0; load < 50; ++load) {
        Window->Do();
        tips.insert(TextOf("Advice"));
    }
    EXPECT_GT(tips.size(), 1u);
    // Replaces the tips with an empty table under a window that already exists.
    LoadGameData({{"OneLineTipInfo.xml", "<OneLineTipInfo/>"}});
    Window->Do();
    EXPECT_EQ(TextOf("Advice"), "");
}

TEST_F(LoadingTest, ItCountsAsOnePopupUntilItHasFaded) {
    FadeAway();
    EXPECT_FALSE(IsShown("LoadingWnd"));
    // Fading hides the window without destroying it, and Instance finds the same one again.
    EXPECT_EQ(LoadingWnd::Instance(), Window);

    Window->SetON();
    Window->SetON();
    Window->Off();
    EXPECT_EQ(Alpha(), 0);
    // Two calls of SetON make one entry, and Off makes the window transparent but leaves the entry
    // until a fade has ended.
    EXPECT_EQ(OpenPopups::All().size(), 1u);
    FadeAway();
    EXPECT_THAT(OpenPopups::All(), IsEmpty());
}

TEST_F(LoadingTest, ASecondFadeGoesOnFromWhereTheFirstWas) {
    Routines::Start(Window->Fade());
    Wait(0.6);
    const float alpha = Alpha();
    Routines::Start(Window->Fade());
    // 1.0 s after the first start the first fade would long have hidden the window. It is still
    // there, so the second has taken over, and it began at the alpha reached so far, not at 1.
    Wait(0.4);
    EXPECT_TRUE(IsShown("LoadingWnd"));
    EXPECT_TRUE(Alpha() > 0 && Alpha() < alpha);
    Wait(0.4);
    EXPECT_FALSE(IsShown("LoadingWnd"));
}

TEST_F(LoadingTest, TheFadeOfTheLastLoadDoesNotUncoverTheNext) {
    const RoutineHandle fade = Routines::Start(Window->Fade());
    Wait(0.5);
    Window->SetON();
    Wait(1);
    // 1.5 s after its start the fade would have hidden the window, had SetON not ended it and set
    // the alpha back to 1.
    EXPECT_TRUE(IsShown("LoadingWnd"));
    EXPECT_EQ(Alpha(), 1);
    EXPECT_TRUE(fade->IsEnded());
}

TEST_F(LoadingTest, NothingOfAScreenGetsInFrontOfItNotEvenALiftedLayer) {
    Build(R"(<Object name="Hud" fill="parent"><Canvas order="10"/><Picture/>
               <Object name="Skill" fill="parent"><Picture/></Object></Object>)");
    Canvas::AddLayer(*Find("Skill"), 999);
    Step();
    // The last canvas in drawing order lies on top, so the layer lifted to 999 has to come before
    // the window.
    EXPECT_EQ(&Canvas::InDrawingOrder().back()->Owner(), &Window->Owner());
    for (const glm::vec2 place : {glm::vec2(0.01f), glm::vec2(0.5f), glm::vec2(0.99f)})
        EXPECT_TRUE(Pointers::At(Screen::Size() * place)->IsBelow(Window->Owner()));
    FadeAway();
    // With the window gone the same layer takes the touch, which shows that it was the window that
    // had kept it off.
    EXPECT_EQ(Pointers::At(PlaceOf("Skill")), Find("Skill"));
}

TEST_F(LoadingTest, AnErrorDuringALoadCanBeAnsweredButNotWhileThePanelIsUp) {
    const auto box = MessageBox::Instance();
    box->AddButton("OK", Say("OK"), UIButton::ColorType::Blue);
    box->Open("", "The session has ended.");
    Wait(0.35);
    EXPECT_FALSE(LoadingPanel::Instance()->IsShowing());
    BusyPanel first, second;
    first.Show();
    second.Show();
    // Two waits share one panel. Hiding the first must leave it up for the second, so the tap
    // below hears nothing.
    first.Hide();
    PressAt(PlaceOf("Element"));
    EXPECT_THAT(Heard, IsEmpty());
    second.Hide();
    Press("Element");
    EXPECT_THAT(Heard, ElementsAre("OK"));
}

// Three screens on top of each other: the quests at the bottom, the menu with its tab at order 5,
// and the prize, which fills the screen, at order 20. The loading window is hidden, as it would
// take the touches meant for them.
class LoadingOverQuestsTest : public LoadingTest {
protected:
    LoadingOverQuestsTest() {
        Window->Hide();
        Build(R"(<Object name="Menu" fill="parent"><Canvas order="5"/>
                   <Object name="Tab" anchor="bottom" size="200 80"><Picture/><Button/></Object></Object>)");
        Build(R"(<Object name="Quests" fill="parent"><Canvas/>
                   <Object name="First" size="200 80" position="0 200"><Picture/><Button/></Object>
                   <Object name="Second" size="200 80"><Picture/><Button/></Object></Object>)");
        Prize =
            Build(R"(<Object name="Prize" fill="parent"><Canvas order="20"/><Picture/><Button/></Object>)");
        for (const char* name : {"Tab", "First", "Second", "Prize"})
            Get<Button>(name)->Clicked.Add(Say(name));
    }

    // And waits so long for the answer.
    void PressFirst(BusyPanel& wait, double seconds) {
        // The tests call this in loops on one fixture, so the prize of the round before is put
        // away and its presses are forgotten before the first tap.
        Prize->SetShown(false);
        Wait(2);
        Heard.clear();
        PressAt(PlaceOf("First"));
        wait.Show();
        Wait(seconds);
    }

    Ref<SceneObject> Prize; // what an answer may bring
};

// The service answers within a moment, and the panel has hardly been seen.
TEST_F(LoadingOverQuestsTest, WhoTapsOnWhileThePanelIsUpMeansTheScreenBelow) {
    for (const double seconds : {0.2, 0.65})
        for (const std::string next : {"First", "Second", "Tab"})
            for (const bool bringsPrize : {false, true}) {
                SCOPED_TRACE(testing::Message() << next << " after " << seconds << " s, " << bringsPrize);
                BusyPanel wait;
                PressFirst(wait, seconds);
                PressAt(PlaceOf(next));
                wait.Hide();
                Prize->SetShown(bringsPrize);
                Wait(0.2);
                // The same place is tapped twice, once under the panel and once 0.2 s after it
                // went. Together they make one press on the screen below, or none if the prize has
                // come, and the prize itself is not pressed either.
                PressAt(PlaceOf(next));
                if (bringsPrize)
                    EXPECT_THAT(Heard, ElementsAre("First"));
                else
                    EXPECT_THAT(Heard, ElementsAre("First", next));
            }
}

// Its picture still shows the panel when the answer has come.
TEST_F(LoadingOverQuestsTest, ATapOnThePanelPressesNothingThatTheAnswerBrings) {
    for (const double frame : {1 / 60., 0.1, 0.2, 1 / 3.})
        for (const double framesLater : {0.5, 1.5, 2.5})
            for (const std::string next : {"First", "Second"})
                for (const bool bringsPrize : {false, true}) {
                    SCOPED_TRACE(testing::Message() << next << " after " << framesLater << " frames of "
                                                    << frame << " s, " << bringsPrize);
                    BusyPanel wait;
                    PressFirst(wait, 1);
                    std::vector<Platform::InputEvent> tap;
                    // The place is taken before the prize appears. Half frames put the tap inside
                    // a frame instead of on its edge.
                    AddTap(tap, framesLater * frame, PlaceOf(next));
                    wait.Hide();
                    Prize->SetShown(bringsPrize);
                    PlayFinger(frame, tap);
                    // Frames decide, not seconds. At 1/3 s a frame, a tap 1.5 frames later comes
                    // after 0.5 s and still spares the prize; at 1/60 s, 2.5 frames are some 0.04
                    // s and press it.
                    if (!bringsPrize)
                        EXPECT_THAT(Heard, ElementsAre("First", next));
                    else if (framesLater < 2)
                        EXPECT_THAT(Heard, ElementsAre("First"));
                    else
                        EXPECT_THAT(Heard, ElementsAre("First", "Prize"));
                }
}

}
