/*
 * Checks a list that shows a thousand rows with a handful of cells. The source set in SetUp names
 * each cell after its entry and gives it the height that _heightOf returns at that moment, so a
 * test can change the heights or let the source misbehave after the list is built. Tests then
 * fill, scroll or drag the list and read back which rows have cells, where an entry lies and how
 * often the source was asked.
 */
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Engine {
namespace {

// A window 300 high onto a thousand rows, 50 apart unless a test says otherwise.
class RecyclingListTest : public ClientTest {
protected:
    // Margins and padding are set to 0 and cells to 40 with gaps of 10, so row n starts at exactly
    // 50 n. The list is not filled here, which leaves _fills at 0.
    void SetUp() override {
        Build(R"(<Use name="List" asset="LongList" size="400 300">
                   <RecyclingList spacing="10" padding="0"/>
                   <Change path="Viewport" margins="0"/>
                   <Change path="Viewport/Content/Cell" height="40"/>
                 </Use>)");
        _list = Get<RecyclingList>("List");
        _list->SetSource([this](SceneObject& cell, int index) {
            ++_fills;
            cell.SetName(fmt::format("Entry{}", index));
            cell.Transform.SetHeight(_heightOf(index));
        });
        _list->SetCount(1000);
    }

    // From the top of the window.
    static float TopOf(int entry) {
        const std::string name = fmt::format("Entry{}", entry);
        return 640 + 150 - PlaceOf(name).y - Find(name)->Transform.Size().y / 2;
    }
    // The count in brackets gives away a gap: "0-5 (6)" is unbroken, "0-5 (5)" would lack a row.
    std::string RowsInView() const {
        std::vector<int> rows;
        for (int row = 0; row < _list->Count(); ++row)
            if (_list->CellOf(row))
                rows.push_back(row);
        return rows.empty() ? "none" : fmt::format("{}-{} ({})", rows.front(), rows.back(), rows.size());
    }
    // Heights of 20, 65, 110 and 155 in turn, so that a guess from one cell is wrong for most
    // rows.
    void VaryHeights() {
        _heightOf = [](int index) { return 20.f + 45 * float(index % 4); };
    }

    Ref<RecyclingList> _list;
    std::function<float(int)> _heightOf = [](int) { return 40.f; };
    int _fills = 0;
};

TEST_F(RecyclingListTest, AFewCellsServeAllRowsAndAreFilledOnlyAsTheyCome) {
    _list->FillFrom(0);
    EXPECT_EQ(RowsInView(), "0-5 (6)");
    Step(5);
    EXPECT_EQ(_fills, 6);
    // Row 40 starts at 40 x 50 = 2000, which takes one second at this speed; half of it is done
    // after 0.5 s. Rows 0 to 45 are each filled once on the way, which makes 46, and Refresh fills
    // the six in view again.
    _list->ScrollTo(40, 2000);
    Wait(0.5);
    EXPECT_NEAR(_list->Offset().y, 1000, 1);
    Wait(0.6);
    EXPECT_EQ(RowsInView(), "40-45 (6)");
    EXPECT_NEAR(TopOf(40), 0, 0.1);
    EXPECT_EQ(_fills, 46);
    EXPECT_LE(_list->Content()->ChildCount(), 8);

    _list->Refresh();
    EXPECT_EQ(_fills, 52);
    _list->SetCount(3);
    Wait(1);
    EXPECT_EQ(RowsInView(), "0-2 (3)");
    _list->Clear();
    Step();
    EXPECT_FALSE(IsShown("Entry0"));
}

TEST_F(RecyclingListTest, FindsRowsAndTheEndThoughHeightsAreKnownOnlyOnceSeen) {
    VaryHeights();
    _list->FillFrom(501);
    EXPECT_NEAR(TopOf(501), 0, 0.1);
    EXPECT_NEAR(TopOf(503), 65 + 10 + 110 + 10, 0.1);
    // Numbers past the end stop at the last row. Row 999 is 155 high and rests on the lower edge,
    // so its top is at 145 and not at 0.
    for (const int beyond : {999, 5000}) {
        _list->FillFrom(beyond);
        EXPECT_NEAR(TopOf(999), 300 - 155, 0.1);
    }
    _list->FillFrom(-3);
    EXPECT_NEAR(TopOf(0), 0, 0.1);
}

// Pulls the content down by 33 a frame, which brings in rows from above whose heights were not
// known. The row that was first before the step must move by exactly 33, or the player would see a
// jump.
TEST_F(RecyclingListTest, WhatIsInViewStaysPutWhileRowsAboveTurnOutHigherOrLower) {
    VaryHeights();
    _list->FillFromEnd();
    Transform& content = _list->Content()->Transform;
    for (int frame = 0; frame < 60; ++frame) {
        int row = 0;
        while (!_list->CellOf(row))
            ++row;
        const float before = TopOf(row);
        content.SetAnchoredPosition(content.AnchoredPosition() - glm::vec2(0, 33));
        Step();
        ASSERT_NEAR(TopOf(row), before + 33, 0.1) << frame;
    }
}

TEST_F(RecyclingListTest, StaysAtItsEndUntilThePlayerLeavesIt) {
    _list->FillFromEnd();
    _list->Owner().Transform.SetHeight(100); // a keyboard has come up
    Step();
    EXPECT_EQ(RowsInView(), "997-999 (3)");
    // Back to 300 before TopOf is asked, since it reckons with that height. The last row must
    // again rest on the lower edge: 300 - 40 = 260.
    _list->Owner().Transform.SetHeight(300);
    Wait(0.5);
    EXPECT_NEAR(TopOf(999), 260, 0.1);
    Drag("List", {0, -200});
    Wait(3);
    EXPECT_FALSE(_list->CellOf(999));
}

TEST_F(RecyclingListTest, PaddingStaysFreeAtBothEnds) {
    // Built without the changes made in SetUp, so the margins, padding and cell height of the
    // asset itself count here.
    const Ref<RecyclingList> padded =
        Build<RecyclingList>(R"(<Use name="Padded" asset="LongList" size="400 300"/>)");
    padded->SetSource([](SceneObject& cell, int index) { cell.SetName(fmt::format("Entry{}", index)); });
    padded->SetCount(50);
    padded->FillFrom(0);
    EXPECT_NEAR(TopOf(0), 3 + 9, 0.1);
    padded->FillFromEnd();
    EXPECT_NEAR(TopOf(49), 300 - 3 - 9 - 104, 0.1);
}

TEST_F(RecyclingListTest, ClicksNameTheEntryAlsoWhenTheSourceIsReversed) {
    std::vector<int> clicked;
    _list->CellClicked.Add([&](int index) { clicked.push_back(index); });
    _list->SetReversed(true);
    // Row 10 of a thousand in reverse is entry 999 - 10 = 989, and 987 is two rows below it. The
    // click must report the entry and not the row.
    _list->FillFrom(10);
    Press("Entry987");
    // A cell reaches 20 from its middle and the gap is 10, so 25 below is the middle of the gap
    // and clicks nothing.
    PressAt(PlaceOf("Entry987") - glm::vec2(0, 25)); // between two rows
    EXPECT_NEAR(TopOf(989), 0, 0.1);
    EXPECT_EQ(clicked, std::vector{987});
}

// The source throws, then shortens the list, then destroys it, each time from within a fill that
// is still going on.
TEST_F(RecyclingListTest, SurvivesSourcesThatFailOrEndIt) {
    const CaughtLog log;
    _heightOf = [](int index) { return index == 2 ? throw Error("bad row") : 40.f; };
    _list->FillFrom(0);
    EXPECT_EQ(RowsInView(), "0-5 (6)");
    EXPECT_TRUE(log.Has("bad row"));

    _heightOf = [&](int index) { return index == 3 ? (_list->SetCount(2), 40.f) : 40.f; };
    _list->Refresh();
    EXPECT_EQ(RowsInView(), "0-1 (2)");
    _heightOf = [&](int) { return SceneObject::Destroy(&_list->Owner()), 40.f; };
    EXPECT_NO_THROW(_list->FillFromEnd());
}

TEST_F(RecyclingListTest, HandsEachCellItsEntry) {
    // SetRows hands an entry to this method of the component in the cell. The component is added
    // by hand, so the cells must have been filled into being first.
    struct Row : Text {
        void ScrollCellContent(const std::string& name) { SetText(name); }
    };
    _list->SetCount(2);
    _list->FillFrom(0);
    for (const int row : {0, 1})
        _list->CellOf(row)->Add<Row>();
    _list->SetRows<Row>(std::vector<std::string>{"Ada", "Bo"});
    _list->Refresh();
    EXPECT_EQ(_list->CellOf(1)->Get<Row>()->GetText(), "Bo");
}

}
}
