/*
 * Checks how a scroll area follows fingers, the wheel and code, and how it shares them with the
 * buttons and the smaller area inside it. The content hangs from the upper left corner of its
 * window, so its offset is 0 at the top and grows as later rows come up. SetUp runs one frame to
 * lay out the twenty rows, and their heights then set the range: 1600 - 400 = 1200.
 */
#include "engine/draw/DrawList.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollArea.h"
#include "tests/engine/ui/CanvasTest.h"

namespace Engine {
namespace {

// A window 400 high onto a column of twenty buttons, 1600 in all.
class ScrollAreaTest : public CanvasTest {
protected:
    void SetUp() override {
        CanvasTest::SetUp();
        _area = MakeArea("Area", {400, 400}, {400, 0}, _root);
        _content = _area->Content();
        _content->Add<ColumnLayout>()->SetStretch(true);
        _content->Add<ContentFit>();
        for (int i = 0; i < 20; ++i)
            MakeButton(fmt::format("Row{}", i), {0, 0}, _content);
        Step();
    }

    // Anchors and pivot are both at the upper left, so content that grows or shrinks keeps its top
    // in place, and its anchored y equals the offset.
    Ref<ScrollArea> MakeArea(const std::string& name, glm::vec2 size, glm::vec2 contentSize,
                             Ref<SceneObject> parent) {
        const Ref<SceneObject> object = Make(name, size, parent);
        object->Add<Mask>();
        const Ref<SceneObject> content = Make(name + "Content", contentSize, object);
        content->Transform.SetAnchors({0, 1}, {0, 1});
        content->Transform.SetPivot({0, 1});
        const Ref<ScrollArea> area = object->Add<ScrollArea>();
        area->SetContent(content);
        return area;
    }

    float Offset() const { return _area->Offset().y; }

    Ref<ScrollArea> _area;
    Ref<SceneObject> _content;
};

TEST_F(ScrollAreaTest, TheTextsOfARowAreThereWhenItComesIntoSight) {
    // At 600 the window cuts through a row at either edge, as 600 / 80 = 7.5. Two draw calls mean
    // that letters are drawn along with the boxes in the first frame after the jump.
    for (const float offset : {0.f, 600.f, 1200.f}) {
        _area->SetOffset({0, offset});
        Step();
        EXPECT_EQ(_canvas->Refresh().DrawCalls(), 2) << "boxes and letters at " << offset;
    }
}

TEST_F(ScrollAreaTest, FollowsTheFingerOnEveryScreenAndClicksNothingOnTheWay) {
    // The three screens scale the canvas by 1, 2 and 0.5. From Row3 to Row1 is 160 on the canvas,
    // less the threshold of 10 makes 150 on all of them.
    for (const glm::vec2 screen : {glm::vec2(720, 1280), glm::vec2(1440, 2960), glm::vec2(360, 640)}) {
        Screen::SetSize(screen);
        _area->SetOffset({0, 0});
        Hold("Row3");
        EXPECT_TRUE(Get<Button>("Row3")->IsPressed());
        MoveTo("Row1");
        EXPECT_FALSE(Get<Button>("Row3")->IsPressed());
        EXPECT_NEAR(Offset(), 150, 0.01); // the first ten are the threshold
        EXPECT_NEAR(_content->Transform.AnchoredPosition().y, 150, 0.01);
        // Resting lets the speed die away; without it the content would glide on after the release
        // and miss 150.
        Wait(0.5); // the finger rests
        Release();
        Wait(0.5);
        EXPECT_NEAR(Offset(), 150, 0.01);
    }
    EXPECT_EQ(Notes(), "");
    Drag("Row3", {0, 8}); // an unsteady finger
    EXPECT_EQ(Notes(), "Row3");
    EXPECT_THROW(Press("Row0"), InvalidOperationError); // cut off
}

TEST_F(ScrollAreaTest, GlidesOnEvenWhileTheGameStandsStillUntilItIsTouched) {
    // Gliding has to run on real time, so a time scale of 0 must not stop it. A press on gliding
    // content catches it and is used up by that, while the next one clicks again.
    Time::SetScale(0);
    Drag("Area", {0, 150});
    const float released = Offset();
    EXPECT_GT(_area->Velocity().y, 300);
    Wait(0.3);
    EXPECT_GT(Offset(), released + 80);
    Hold("Area");
    const float caught = Offset();
    Wait(0.3);
    EXPECT_EQ(Offset(), caught);
    Release();
    EXPECT_EQ(Notes(), ""); // that press only stopped it
    Press("Area");
    // Which row lies under the middle depends on how far it glided, so any name will do.
    EXPECT_NE(Notes(), "");
}

TEST_F(ScrollAreaTest, ComesToRestAtItsEnds) {
    // The finger goes 320 down, which would give -310 after the threshold; the pull past the end
    // is softened to somewhere between -50 and -200.
    Hold("Row0");
    MoveTo("Row4");
    EXPECT_LT(Offset(), -50);
    EXPECT_GT(Offset(), -200); // it resists
    Release();
    Wait(1);
    EXPECT_NEAR(Offset(), 0, 0.01);

    _area->SetVelocity({0, 20000});
    Wait(2);
    EXPECT_NEAR(Offset(), 1200, 0.01);
    EXPECT_EQ(_area->Velocity(), glm::vec2(0));

    // Two rows of 80 are left, 160 in a window of 400, so there is nothing to scroll.
    for (int i = 2; i < 20; ++i)
        _content->Child(i)->SetShown(false);
    Wait(1);
    EXPECT_NEAR(Offset(), 0, 0.01); // shorter than the window now: at the top, where its pivot is

    _area->SetEnds(ScrollArea::Ends::Hard);
    Hold("Row0");
    MoveTo("Row1");
    EXPECT_NEAR(Offset(), 0, 0.01);
}

// Each change is told once and not again in the frames that follow. With the late row the range is
// 21 x 80 - 400 = 1280, to which 9999 is cut; the sideways 50 is dropped.
TEST_F(ScrollAreaTest, TellsOfMovesByCodeWhichHaveNoVelocity) {
    _area->Moved.Add([&](glm::vec2 offset) { Note(fmt::format("{}/{}", offset.y, _area->Velocity().y)); });
    Step(3);
    _content->Transform.SetAnchoredPosition({0, 300});
    Step(3);
    MakeButton("Late", {0, 0}, _content);
    _area->SetOffset({50, 9999}); // counts the new row, though no frame has laid it out
    Step(3);
    EXPECT_EQ(Notes(), "300/0 1280/0");
    EXPECT_EQ(_area->Offset().x, 0);
}

TEST_F(ScrollAreaTest, AStripInAListTakesOnlyTheDragsThatGoItsWay) {
    const Ref<ScrollArea> strip = MakeArea("Strip", {400, 100}, {1000, 100}, _content);
    // Sideways only. The direction in which a drag mostly goes decides who gets it: (-110, 20)
    // moves the strip, (-20, 110) the list around it, and the other one stays exactly where it
    // was.
    strip->SetDirections(true, false);
    strip->Owner().SetSiblingIndex(3);
    Drag("Strip", {-110, 20});
    EXPECT_NEAR(strip->Offset().x, 100, 15);
    EXPECT_EQ(Offset(), 0);
    strip->SetOffset({0, 0});
    Drag("Strip", {-20, 110});
    EXPECT_EQ(strip->Offset().x, 0);
    EXPECT_GT(Offset(), 90);
}

TEST_F(ScrollAreaTest, HasAThresholdOfItsOwnAndAWheel) {
    _area->SetDragThreshold(30);
    Drag("Row2", {0, 25});
    EXPECT_EQ(Notes(), "Row2");
    Input::Post({.What = Platform::InputEvent::Kind::Wheel, .Point = PlaceOf("Row2"), .Scroll = {0, -2}});
    Step();
    // Two notches of 90 each; a negative y moves on towards the later rows.
    EXPECT_NEAR(Offset(), 180, 0.01);
}

// The finger is let go while the area is hidden and cannot hear of it. Shown again, it must not
// believe itself held, but return from beyond its end to 0.
TEST_F(ScrollAreaTest, LetsGoWhenItIsHiddenInMidDrag) {
    Hold("Row0");
    MoveTo("Row4");
    _area->Owner().SetShown(false);
    Release();
    _area->Owner().SetShown(true);
    Wait(1);
    EXPECT_NEAR(Offset(), 0, 0.01);
}

}
}
