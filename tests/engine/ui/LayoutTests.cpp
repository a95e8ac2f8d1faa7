/*
 * Checks where rows, columns, grids and fitted texts put their children, by comparing printed
 * places and sizes with sums worked out by hand. A test builds a small tree, lets a frame pass
 * with Step or lays one object out at once with Layout::Now, and then reads the result. Places
 * turns a parent's children into one string measured from its upper left corner, so a single
 * comparison covers order, position and size. Later tests cover line breaking, edges tied to the
 * parent and what does not cause a new layout.
 */
#include "engine/ui/GridLayout.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Screen.h"
#include "tests/engine/ui/CanvasTest.h"

namespace Engine {
namespace {

class LayoutTest : public CanvasTest {
protected:
    // Of each shown child: its upper left corner, counted from the parent's, and its size.
    static std::string Places(Ref<SceneObject> parent) {
        // An area is measured from its object's own pivot, so the child's pivot position is added
        // before the parent's edge is taken off. Y points up but is printed downward. With the
        // parent 400x100 around its middle, a 50x40 child with its pivot at the lower left, placed
        // at (-190,-10), gives -190 + 0 + 200 = 10 and 50 + 10 - 40 = 20. The child's scale does
        // not enter into it.
        const Rectangle whole = parent->Transform.Area();
        std::string places;
        for (const Ref<SceneObject>& child : parent->Children()) {
            const Rectangle area = child->Transform.Area();
            const glm::vec3 pivot = child->Transform.LocalPosition();
            if (child->IsShown())
                places += fmt::format("[{},{} {}x{}]", pivot.x + area.X - whole.X,
                                      whole.Top() - pivot.y - area.Top(), area.Width, area.Height);
        }
        return places;
    }
    static glm::vec2 SizeOf(Ref<SceneObject> object) { return object->Transform.Size(); }
};

TEST_F(LayoutTest, ARowPlacesAlignsAndSharesItsRoom) {
    const Ref<SceneObject> box = Make("Row", {400, 100});
    const Ref<RowLayout> row = box->Add<RowLayout>();
    row->SetPadding({.Left = 10, .Bottom = 0, .Right = 30, .Top = 20});
    row->SetSpacing(10);
    // A pivot in the corner must not shift where the row puts the child: B starts at 10 + 50 + 10
    // = 70. The preferred width is 10 + 50 + 10 + 100 + 30 = 200, the height 20 + 60 = 80.
    Make("A", {50, 40}, box)->Transform.SetPivot({0, 0});
    const Ref<SceneObject> b = Make("B", {100, 60}, box);
    Layout::Now(box);
    EXPECT_EQ(Places(box), "[10,20 50x40][70,20 100x60]");
    EXPECT_EQ(glm::vec2(row->PreferredWidth(), row->PreferredHeight()), glm::vec2(200, 80));

    // Now the right padding counts: B ends at 400 - 30 = 370 and so starts at 270, with A ending
    // 10 before it. Both stand on the lower edge, as the bottom padding is 0.
    row->SetAlignment(LayoutGroup::Corner::LowerRight);
    Step();
    EXPECT_EQ(Places(box), "[210,60 50x40][270,40 100x60]");

    // B alone has a share, so it gets the width left over: 400 - 40 - 50 - 10 = 300. Stretching
    // makes both as high as the padding allows, 100 - 20 = 80.
    b->Add<LayoutElement>()->SetShare(1);
    row->SetStretch(true);
    Step();
    EXPECT_EQ(Places(box), "[10,20 50x80][70,20 300x80]");
    box->Transform.SetSize({200, 50}); // what was given can be taken back
    Step();
    EXPECT_EQ(Places(box), "[10,20 50x30][70,20 100x30]");
}

TEST_F(LayoutTest, HiddenDestroyedAndIgnoredChildrenTakeNoRoomAtOnce) {
    const Ref<SceneObject> box = Make("Column", {100, 0});
    box->Add<ColumnLayout>()->SetSpacing(5);
    box->Add<ContentFit>();
    for (const char* name : {"A", "B", "C", "D", "E"})
        Make(name, {100, 20}, box);
    // Five children of 20 and four gaps of 5 make 120.
    Step();
    EXPECT_EQ(SizeOf(box).y, 120);

    // What still counts is E at 70, a gap of 5 and D at 20, together 95. E comes first after
    // MoveToBack. The ignored C keeps its old place at 50, overlapping E, and is still printed
    // because it is shown.
    box->Child("A")->SetShown(false);
    SceneObject::Destroy(box->Child("B"));
    box->Child("C")->Add<LayoutElement>()->SetIgnored(true);
    box->Child("E")->Add<LayoutElement>()->SetPreferredHeight(70);
    box->Child("E")->MoveToBack();
    box->SetShown(false); // screens are filled and measured before they are shown
    Layout::Now(box);
    EXPECT_EQ(SizeOf(box).y, 95);
    EXPECT_EQ(Places(box), "[0,0 100x70][0,50 100x20][0,75 100x20]");
}

TEST_F(LayoutTest, AGridHasAsManyColumnsAsTheScreenHasRoomFor) {
    const Ref<SceneObject> box = Make("Grid", {0, 0});
    // Anchored to both sides, the grid takes its width from the screen. Two columns need 300 + 20
    // + 300 = 620 and three need 940, so the third cell moves up once the width is 960.
    box->Transform.SetAnchors({0, 1}, {1, 1});
    const Ref<GridLayout> grid = box->Add<GridLayout>();
    grid->SetCellSize({300, 50});
    grid->SetSpacing({20, 10});
    box->Add<ContentFit>();
    for (int i = 0; i < 3; ++i)
        Make("Cell", {1, 1}, box);
    Step();
    EXPECT_EQ(Places(box), "[0,0 300x50][320,0 300x50][0,60 300x50]");
    EXPECT_EQ(SizeOf(box).y, 110);

    Screen::SetSize({960, 1280});
    Step();
    EXPECT_EQ(Places(box), "[0,0 300x50][320,0 300x50][640,0 300x50]");
    // A fixed count overrides what would fit. The single column is centred at (960 - 300) / 2 =
    // 330, with rows 50 + 10 apart.
    grid->SetColumnCount(1);
    grid->SetAlignment(LayoutGroup::Corner::UpperCentre);
    Step();
    EXPECT_EQ(Places(box), "[330,0 300x50][330,60 300x50][330,120 300x50]");
}

TEST_F(LayoutTest, ALongerTextPushesEverythingAroundItInOnePass) {
    const Ref<SceneObject> list = Make("List", {400, 0});
    list->Add<ColumnLayout>()->SetStretch(true);
    list->Add<ContentFit>();
    const Ref<SceneObject> bubble = Make("Bubble", {1, 1}, list);
    bubble->Add<ColumnLayout>()->SetStretch(true);
    bubble->Get<ColumnLayout>()->SetPadding({10, 10, 10, 10});
    bubble->Add<ContentFit>();
    const Ref<Text> text = MakeText("Hi", {1, 1}, bubble);
    text->Owner().Add<ContentFit>();
    const Ref<SceneObject> below = Make("Below", {1, 30}, list);
    Step();
    // The height of one line, taken while the text is "Hi", is the measure for the sums below, so
    // they do not depend on the font's size.
    const float line = text->PreferredHeight();

    for (const auto& [words, lines] :
         {std::pair{"Your clan has won the war, and a cube is waiting for you", 2},
          {"클랜 전쟁에서 이겼습니다.\n보상을 받으세요.\n<b>지금</b>", 3},
          {"Hi", 1}}) {
        text->SetText(words);
        Step();
        EXPECT_EQ(text->Lines().LineCount(), lines);
        // 50 is the bubble's padding of 10 + 10 plus the 30 of Below. The 35 is that padding plus
        // half of Below, whose position is that of its middle. A single step has to carry the
        // change from text to bubble to list; the closing "Hi" shows that it shrinks back too.
        EXPECT_NEAR(SizeOf(list).y, float(lines) * line + 50, 0.01);
        EXPECT_NEAR(below->Transform.AnchoredPosition().y, -(float(lines) * line + 35), 0.01);
    }
}

TEST_F(LayoutTest, AFittedTextGrowsToItsWidestAndThenWraps) {
    const Ref<Text> text = MakeText("Short", {1, 1});
    const Ref<ContentFit> fit = text->Owner().Add<ContentFit>();
    fit->SetFits(true, true);
    fit->SetWidestWidth(200);
    Layout::Now(&text->Owner());
    EXPECT_NEAR(SizeOf(&text->Owner()).x, text->PreferredWidth(), 0.01);
    EXPECT_EQ(text->Lines().LineCount(), 1);
    text->SetText("Much longer than that");
    // The preferred width is that of the unwrapped text and ignores the limit of 200; the limit
    // takes effect when the fit sets the size, and the text then wraps.
    EXPECT_GT(text->PreferredWidth(), 200); // before any layout
    Layout::Now(&text->Owner());
    EXPECT_NEAR(SizeOf(&text->Owner()).x, 200, 0.01);
    EXPECT_EQ(text->Lines().LineCount(), 2);
}

TEST_F(LayoutTest, KoreanBreaksBetweenWordsAndJapaneseAnywhere) {
    const Ref<Text> text = MakeText("Text", {150, 100}); // five letters and a blank
    // Compares the caret at the last byte of the first part with the caret where the rest begins;
    // a higher y means an earlier line. The Korean word moves down whole although two of its
    // letters would have fitted, while the Japanese text breaks after its fifth letter.
    const auto firstLineEndsAfter = [&](const std::string& first, const std::string& rest) {
        text->SetText(first + rest);
        const TextLayout& lines = text->Lines();
        return lines.CaretAt(first.size() - 1).y > lines.CaretAt(first.size()).y;
    };
    EXPECT_TRUE(firstLineEndsAfter("보상을 ", "받았습니다"));
    EXPECT_TRUE(firstLineEndsAfter("報酬を受け", "取りました"));
}

TEST_F(LayoutTest, EdgesReadBackAndFollowTheParent) {
    Transform& content = Make("Content", {1, 1})->Transform;
    content.SetAnchors({0, 0}, {1, 1});
    content.SetPivot({0.25f, 1});
    // The edges are distances from the anchors, with right and top counted negative: 720 - 20 - 40
    // = 660 and 1500 - 120 - 80 = 1300. The off-centre pivot must make no difference, neither to
    // the place nor to what is read back.
    content.SetEdges({20, 120}, {-40, -80});
    Screen::SetSize({720, 1500});
    Step();
    EXPECT_EQ(Places(_root), "[20,80 660x1300]");
    EXPECT_EQ(content.LowerLeftEdges(), glm::vec2(20, 120));
    EXPECT_EQ(content.UpperRightEdges(), glm::vec2(-40, -80));
}

TEST_F(LayoutTest, WhatATweenMovesInARowStaysUntilTheRowIsLaidOutAgain) {
    const Ref<SceneObject> box = Make("Row", {400, 100});
    box->Add<RowLayout>();
    const Ref<SceneObject> card = Make("Card", {100, 100}, box);
    const Ref<Picture> picture = card->Add<Picture>();
    const Ref<Text> clock = MakeText("Clock", {100, 40});
    Step();
    // Moving, scaling and fading the card, or changing a text outside the row, must not lay the
    // row out again, or a running tween would be undone each frame. 30 up prints as -30, and an
    // explicit Layout::Now puts the card back.
    card->Transform.SetAnchoredPosition(card->Transform.AnchoredPosition() + glm::vec2(0, 30));
    card->Transform.SetLocalScale(1.2f);
    picture->SetAlpha(0.5f);
    clock->SetText("0:59");
    Step();
    EXPECT_EQ(Places(box), "[0,-30 100x100]");
    Layout::Now(box);
    EXPECT_EQ(Places(box), "[0,0 100x100]");
}

}
}
