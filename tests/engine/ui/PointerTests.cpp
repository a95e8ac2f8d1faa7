/*
 * Plays made-up fingers and keys against buttons and small listening components, and checks what
 * they hear, in which frame and in what order. A test lays out its objects, sends input through
 * the fixture's helpers or through Post, lets frames run and compares a string of notes. Click
 * handlers and components add words to that string, and Notes() hands back what has come since it
 * was last read, so an expectation covers just the steps before it. Posted input waits for a frame
 * to deal with it, so a test that posts by hand must also call Step or Wait.
 */
#include "engine/Frame.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "tests/engine/ui/CanvasTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/SlowPhone.h"

#include <functional>

namespace Engine {
namespace {

using Kind = Platform::InputEvent::Kind;

// Turns the calls of four handler interfaces into single words, so that a whole gesture can be
// compared as one string. Note must be set before the first event arrives, since calling an empty
// std::function throws.
struct TouchWitness : Component, IPressHandler, IClickHandler, IDragHandler, IHoverHandler {
    std::function<void(const std::string&)> Note;

    void PointerDown(const PointerEvent&) override { Note("down"); }
    // IsDragging still holds at the release, which comes before DragEnded: a drag therefore ends
    // in "dropped end", a plain press in "up click".
    void PointerUp(const PointerEvent& pointer) override { Note(pointer.IsDragging ? "dropped" : "up"); }
    void PointerClicked(const PointerEvent&) override { Note("click"); }
    void DragBegan(const PointerEvent&) override { Note("begin"); }
    // Writes down x alone, so the gestures that are to be compared have to run sideways.
    void Dragged(const PointerEvent& pointer) override { Note(fmt::format("by{}", pointer.Moved.x)); }
    void DragEnded(const PointerEvent&) override { Note("end"); }
    void PointerEntered(const PointerEvent&) override { Note("enter"); }
    void PointerExited(const PointerEvent&) override { Note("exit"); }
};

// Asks its questions from inside a frame, where game code would ask them. Run has to be set before
// the next frame, for the same reason as Note above.
struct EachFrame : Component {
    std::function<void()> Run;
    void FrameStep() override { Run(); }
};

class PointerTest : public CanvasTest {
protected:
    // Puts the event in the queue and runs no frame, so several calls in a row reach the engine as
    // the input of one frame.
    static void Post(Kind what, glm::vec2 point, int pointer = 0) {
        Input::Post({.What = what, .Pointer = pointer, .Point = point});
    }
    // At 200 wide, a finger that starts in its middle is still inside after 80 and outside after
    // 160, on which the drag tests rely.
    Ref<SceneObject> MakeWitness() {
        const Ref<SceneObject> object = Make("TouchWitness", {200, 200});
        object->Add<Picture>();
        object->Add<TouchWitness>()->Note = [this](const std::string& what) { Note(what); };
        return object;
    }
};

TEST_F(PointerTest, ClicksReachTheTopmostButtonAndSurviveItsEnd) {
    const Ref<Button> back = MakeButton("Back", {0, 0});
    const Ref<Button> front = MakeButton("Front", {50, 0});
    Press("Front");
    EXPECT_THROW(Press("Back"), InvalidOperationError); // its middle lies under the other
    // The button ends while its own click is being told. The handler added earlier has noted
    // "Front" by then, and the reference turns false once the object is gone.
    front->Clicked.Add([&] { SceneObject::Destroy(&front->Owner()); });
    Press("Front");
    EXPECT_FALSE(front);
    Press("Back");
    EXPECT_EQ(Notes(), "Front Front Back");

    const CaughtLog log;
    // An error from a handler must end up in the log and not in the frame: the press on Other
    // afterwards shows that clicks go on working.
    back->Clicked.Add([] { throw Error("no money"); });
    MakeButton("Other", {0, 200});
    Press("Back");
    Press("Other");
    EXPECT_EQ(Notes(), "Back Other");
    EXPECT_TRUE(log.Has("no money"));
}

// Each spoiler strikes between Hold and Release. The release must then click nothing, and a full
// press afterwards must click once, which shows that no half-finished press was left behind.
TEST_F(PointerTest, APressThatIsSpoiledClicksNothingAndLeavesNothingPressed) {
    const Ref<Button> button = MakeButton("Buy", {0, 0});
    MakeButton("Other", {0, 200});
    const std::pair<const char*, std::function<void()>> spoilers[] = {
        {"moved away", [] { MoveTo("Other"); }},
        {"cancelled", [] { Post(Kind::PointerCancelled, PlaceOf("Buy")); }},
        {"in the background", [] { Input::Post({.What = Kind::Paused}); }},
        {"switched off and on", [] { Pointers::SetEnabled(false), Pointers::SetEnabled(true); }},
        {"hidden", [&] { button->Owner().SetShown(false); }},
        {"not interactable", [&] { button->SetInteractable(false); }},
    };
    for (const auto& [name, spoil] : spoilers) {
        SCOPED_TRACE(name);
        Hold("Buy");
        spoil();
        Step();
        Release();
        EXPECT_FALSE(button->IsPressed());
        // Undoes the last two spoilers, or the press below would find no button to click. For the
        // others these calls change nothing.
        button->Owner().SetShown(true);
        button->SetInteractable(true);
        EXPECT_EQ(Notes(), "");
        Press("Buy");
        EXPECT_EQ(Notes(), "Buy");
    }
}

// The default threshold is 10 and is taken off the first movement. A drag of 160 in two frames
// moves by 80 each time: the first gives 80 - 10 = 70, the second the full 80. The second also
// crosses the edge at 100, so "exit" comes before its "by80". With the threshold at 30, a movement
// of 25 remains a click.
TEST_F(PointerTest, TellsAClickFromADrag) {
    MakeWitness();
    Press("TouchWitness");
    EXPECT_EQ(Notes(), "enter down up click exit");
    Drag("TouchWitness", {160, 0}, 2 * FrameSeconds);
    EXPECT_EQ(Notes(), "enter down begin by70 exit by80 dropped end");
    Pointers::SetDragThreshold(30);
    Drag("TouchWitness", {25, 0});
    EXPECT_EQ(Notes(), "enter down up click exit");
}

// Two whole taps are queued before any frame runs. They must be spread over frames so that
// FrameStep sees each going down and up by itself, and the selection must already be right when it
// asks.
TEST_F(PointerTest, FrameStepsSeeTheSelectionAndEveryTapEvenWithinOneFrame) {
    MakeButton("Tip", {0, 0});
    _root->Add<EachFrame>()->Run = [&] {
        if (Input::PointerWentDown())
            Note("down:" + (Pointers::Selected() ? Pointers::Selected()->Name() : "none"));
        if (Input::PointerWentUp())
            Note(Input::IsPointerHeld() ? "held" : "up");
    };
    // The second place is in the corner of the screen, away from the button, so pressing there
    // leaves nothing selected.
    for (const glm::vec2 place : {PlaceOf("Tip"), glm::vec2(5, 5)}) {
        Post(Kind::PointerDown, place);
        Post(Kind::PointerUp, place);
    }
    Step(5);
    // The click's own "Tip" stands between "down:Tip" and "up": the release is handed to the
    // button before the FrameStep of that same frame.
    EXPECT_EQ(Notes(), "down:Tip Tip up down:none up");
}

// A long frame brings all of it at once.
TEST_F(PointerTest, APullWithinOneFrameIsPressedWhereItBeganAndHeldBeforeItEnds) {
    _root->Add<EachFrame>()->Run = [&] {
        // Indexed by the value of touch.Now, so the words must keep the order of its enumerators.
        constexpr const char* phases[] = {"began", "moved", "rested", "ended", "cancelled"};
        for (const Input::Touch& touch : Input::Touches())
            Note(fmt::format("{}:{}", phases[int(touch.Now)], touch.Point.x));
    };
    // Without a resting frame all four events arrive together, with one the finger is already down
    // when the rest comes. Both must read alike: the two moves become one at 300, and a frame in
    // which the finger is held there comes before the one in which it ends.
    for (const int restingFrames : {0, 1}) {
        Post(Kind::PointerDown, {100, 500});
        Step(restingFrames);
        for (const float x : {200.f, 300.f})
            Post(Kind::PointerMove, {x, 500});
        Post(Kind::PointerUp, {300, 500});
        Step(4);
        EXPECT_EQ(Notes(), "began:100 moved:300 ended:300");
    }

    // Here the finger has already been seen moving at 200, so its last move and its end may share
    // a frame, and 300 shows up as "ended" alone.
    Post(Kind::PointerDown, {100, 500});
    Step();
    Post(Kind::PointerMove, {200, 500});
    Step();
    Post(Kind::PointerMove, {300, 500});
    Post(Kind::PointerUp, {300, 500});
    Step();
    EXPECT_EQ(Notes(), "began:100 moved:200 ended:300") << "an aim ends no frame later than it must";
}

// The second finger goes down and up while the first is held. With multi-touch on, Right clicks
// first because it is let go first; with it off, the second finger is ignored and Left still gets
// its click. PointerPoint stays with the first finger either way.
TEST_F(PointerTest, EachFingerHasItsOwnPressUnlessMultiTouchIsOff) {
    MakeButton("Left", {-150, 0});
    MakeButton("Right", {150, 0});
    for (const bool multiTouch : {true, false}) {
        Input::SetMultiTouch(multiTouch);
        Hold("Left");
        Post(Kind::PointerDown, PlaceOf("Right"), 1);
        Step();
        EXPECT_EQ(Input::SecondPointerWentDown(), multiTouch);
        EXPECT_EQ(Input::PointerPoint(), PlaceOf("Left"));
        Post(Kind::PointerUp, PlaceOf("Right"), 1);
        Step();
        Release();
        Step();
        EXPECT_EQ(Notes(), multiTouch ? "Right Left" : "Left");
    }
}

// Open shows a popup whose Buy lies right over it. Further quick taps near the same place still
// belong to the old screen and must not buy anything, while a tap well away from it is taken as
// meant for the popup.
TEST_F(PointerTest, AFingerThatTapsOnMeansTheScreenOnWhichItBegan) {
    const Ref<SceneObject> popup = SceneObject::Create("Popup");
    popup->Add<Canvas>()->SetOrder(1);
    MakeButton("Open", {0, 0})->Clicked.Add([&] { popup->SetShown(true); });
    MakeButton("Buy", {0, 0}, popup);
    MakeButton("Elsewhere", {0, 200}, popup);

    const struct {
        int Taps;
        double Pause;
        glm::vec2 Aside;
        const char* Heard;
    } cases[] = {
        {2, 0.15, {0, 0}, "Open"},
        {2, 0.15, {60, 0}, "Open"},
        {4, 0.4, {0, 0}, "Open"},
        {5, 0.4, {0, 0}, "Open Buy"}, // whoever goes on for so long means the new screen
        {2, 0.7, {0, 0}, "Open Buy"},
        {2, 0.15, {0, 200}, "Open Elsewhere"},
    };
    for (const auto& [taps, pause, aside, heard] : cases) {
        SCOPED_TRACE(testing::Message() << taps << " taps, one in " << pause << " s");
        popup->SetShown(false);
        // Lets the hiding of the popup and the taps of the case before grow old, so that they
        // cannot hold back the first tap of this one.
        Wait(1);
        PressAt(PlaceOf("Open"));
        for (int tap = 1; tap < taps; ++tap) {
            Wait(pause);
            PressAt(PlaceOf("Open") + aside);
        }
        EXPECT_EQ(Notes(), heard);
    }
    Press("Buy"); // the fixture's finger waits
    EXPECT_EQ(Notes(), "Buy");

    popup->SetShown(false);
    Wait(1);
    for (int tap = 0; tap < 2; ++tap) {
        Post(Kind::PointerDown, PlaceOf("Open"));
        Post(Kind::PointerUp, PlaceOf("Open"));
    }
    // Both taps were queued before the first of these long frames, so the 2 s that pass here must
    // not be taken for a pause between them.
    for (int slowFrame = 0; slowFrame < 5; ++slowFrame)
        Engine::Step(0.4);
    EXPECT_EQ(Notes(), "Open") << "a quick tap that a slow phone sees late";
}

// It hears of a tap in one frame, of its end in the next, and then draws: the third finds the picture there.
TEST_F(PointerTest, ASlowPhonePressesNothingThatItHasNotShownYet) {
    const Ref<SceneObject> popup = SceneObject::Create("Popup");
    popup->Add<Canvas>()->SetOrder(1);
    MakeButton("Open", {0, 0})->Clicked.Add([&] { popup->SetShown(true); });
    MakeButton("Next", {0, 200});
    MakeButton("Buy", {0, 0}, popup);
    MakeButton("Close", {0, 200}, popup)->Clicked.Add([&] { popup->SetShown(false); });

    for (const double frame : {1 / 60., 0.1, 0.2, 1 / 3.}) {
        // Three frames, but at least 0.09 s: at 1/60 s a frame the floor counts, as 3/60 is 0.05,
        // while frames of 0.2 s give 0.6. The cases lie just before and after this moment.
        const double untilSeen = std::max(3 * frame, 0.09);
        const struct {
            const char *First, *Second;
            double Pause;
            const char* Heard;
        } cases[] = {
            {"Open", "Open", 0.15, "Open"},
            {"Open", "Open", untilSeen - 0.01, "Open"},
            {"Open", "Open", untilSeen + 0.7, "Open Buy"},
            {"Open", "Next", untilSeen - 0.01, "Open"},
            {"Open", "Next", untilSeen + 0.05, "Open Close"}, // which lies there now
            {"Close", "Close", untilSeen - 0.01, "Close"},
            {"Close", "Close", untilSeen + 0.7, "Close Next"},
            {"Close", "Open", 0.15, "Close Open"}, // it was to be seen beside the popup
            {"Next", "Next", 0.15, "Next Next"},
            {"Next", "Open", 0.15, "Next Open"},
        };
        for (const auto& [first, second, pause, heard] : cases) {
            SCOPED_TRACE(testing::Message() << first << " and " << second << " within " << pause
                                            << " s, in frames of " << frame);
            // A case that starts with Close needs the popup open; the others start from the screen
            // below.
            popup->SetShown(std::string_view(first) == "Close");
            Wait(2);
            std::vector<Platform::InputEvent> taps;
            AddTap(taps, 0.001, PlaceOf(first));
            AddTap(taps, 0.001 + pause, PlaceOf(second));
            PlayFinger(frame, taps);
            EXPECT_EQ(Notes(), heard);
        }
    }
}

TEST_F(PointerTest, WhatAHeldFingerHasOpenedTakesTheNextTapAtOnce) {
    const Ref<SceneObject> popup = SceneObject::Create("Popup");
    popup->Add<Canvas>()->SetOrder(1);
    MakeButton("Card", {0, 0});
    MakeButton("Panel", {0, 0}, popup);
    MakeButton("Close", {0, 200}, popup);
    for (const double frame : {1 / 60., 0.1, 0.2, 1 / 3.}) {
        SCOPED_TRACE(frame);
        popup->SetShown(false);
        Wait(2);
        const glm::vec2 card = PlaceOf("Card");
        PlayFinger(frame, {{.What = Kind::PointerDown, .Point = card}});
        popup->SetShown(true);
        Wait(1);
        std::vector<Platform::InputEvent> events{{.What = Kind::PointerUp, .Point = card, .MadeAt = 0.01}};
        AddTap(events, 0.15, PlaceOf("Close"));
        PlayFinger(frame, events);
        EXPECT_EQ(Notes(), "Close");
    }
}

// The two buttons are on different canvases, 90 apart, and no pause lies between the presses.
// Changing from one canvas to another must not by itself cost a tap.
TEST_F(PointerTest, ScreensThatLieSideBySideEachTakeAQuickTap) {
    const Ref<SceneObject> menu = SceneObject::Create("Menu");
    menu->Add<Canvas>()->SetOrder(1);
    MakeButton("Tab", {0, -50}, menu);
    MakeButton("Offer", {0, 40});
    PressAt(PlaceOf("Tab"));
    PressAt(PlaceOf("Offer"));
    EXPECT_EQ(Notes(), "Tab Offer");
}

TEST_F(PointerTest, AHandlerMaySwitchAllTouchesOffAtAnyMoment) {
    const Ref<TouchWitness> witness = MakeWitness()->Get<TouchWitness>();
    MakeButton("After", {0, 400});
    for (const std::string moment : {"enter", "down", "begin", "by70", "exit", "dropped", "end"}) {
        SCOPED_TRACE(moment);
        int held = 0;
        witness->Note = [&](const std::string& what) {
            // Counts presses that are still open. Whichever call switches touches off, a "down"
            // that was told must be followed by "up" or "dropped", so the sum returns to 0.
            held += (what == "down") - (what == "up" || what == "dropped");
            if (what == moment)
                Pointers::SetEnabled(false);
        };
        Drag("TouchWitness", {160, 0}, 2 * FrameSeconds);
        EXPECT_EQ(held, 0);
        Pointers::SetEnabled(true);
        Press("After");
        EXPECT_EQ(Notes(), "After");
    }
}

TEST_F(PointerTest, TheBackKeyIsSeenForOneFrameUntilSomebodyTakesIt) {
    _root->Add<EachFrame>()->Run = [&] {
        // Asks twice in a frame, as two listeners would. TakeBack after the first answer makes the
        // second find nothing, and the repeated Escape must not count as a new press.
        for (int asker = 0; asker < 2 && Input::BackWentDown(); ++asker) {
            Note("back");
            Input::TakeBack();
        }
    };
    PressBack();
    Input::Post({.What = Kind::KeyDown, .KeyCode = Input::Key::Escape, .Repeated = true});
    Step(2);
    EXPECT_EQ(Notes(), "back");
}

TEST_F(PointerTest, ARaycasterListsAllUnderAPointAlsoWhatIsTurned) {
    MakeButton("Below", {0, 60});
    MakeButton("Upright", {0, 0})->Owner().Transform.SetLocalEuler({0, 0, 90});
    // The point is 90 above the middle of Upright, which reaches that far because it is turned by
    // 90 degrees. It was made after Below, lies on top and is therefore listed first.
    for (const Ref<SceneObject>& hit : _root->Get<CanvasRaycaster>()->Hits({360, 640 + 90}))
        Note(hit->Name());
    EXPECT_EQ(Notes(), "Upright Below");
}

}
}
