/*
 * Drives a paged scroll view with simulated drags, button presses and direct calls, then checks
 * where it settles and how its dots and arrows follow. BuildView supplies the view in all tests
 * but the last, and its listener appends the name of each selected page to the fixture's Heard,
 * which several tests compare at the end. Pages are named from Page1 but indexed from 0, so
 * SetPage(1) shows Page2.
 */
#include "engine/Frame.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollArea.h"
#include "tests/ui/UiTest.h"
#include "ui/widgets/ScrollSnapRect.h"

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;

namespace {

class ScrollSnapRectTest : public UiTest {
protected:
    Ref<ScrollSnapRect> BuildView(int dots = 5, bool vertical = false) {
        // Exactly one axis scrolls, since the two flags are opposites. There are five pages
        // whatever the number of dots, so a test can ask for a mismatch.
        const auto view = Build(fmt::format(R"(
            <Use name="View" asset="ui2/common:PagedView" size="720 400">
              <ScrollArea horizontal="{}" vertical="{}"/>
              <Change path="Pages"><Object name="Page#" repeat="5" size="720 400"/></Change>
              <Change path="Dots"><Use name="Dot#" repeat="{}" asset="ui2/common:PageDot"/></Change>
            </Use>)",
                                            !vertical, vertical, dots))
                              ->Get<ScrollSnapRect>();
        Step();
        view->Init();
        // Added after Init, so Heard holds nothing from the setup itself.
        view->OnSelect.Add([this](int, Ref<SceneObject> page) { Heard.push_back(page->Name()); });
        return view;
    }
    static bool IsMarked(const std::string& dot) {
        return Get<Picture>(dot)->GetSprite()->Name == "ChosenPageDot";
    }
};

TEST_F(ScrollSnapRectTest, AShortFastSwipeTurnsThePageAndAnyOtherDragEndsOnTheNearest) {
    // Each drag starts on Page2, with pages 720 wide and 400 high. 150 in 0.2 s turns one page,
    // but in 0.4 s it is too slow and 80 is too short, so both fall back. 400 is past half of 720
    // and reaches Page3 slowly. 1400 is nearly two widths, so the nearest page, Page4, wins over a
    // single turn.
    const struct {
        bool Vertical;
        glm::vec2 Way;
        double Seconds;
        std::string Page;
    } drags[] = {
        {false, {-150, 0}, 0.2, "Page3"}, {false, {150, 0}, 0.2, "Page1"},  {false, {-150, 0}, 0.4, "Page2"},
        {false, {-80, 0}, 0.1, "Page2"},  {false, {-400, 0}, 0.6, "Page3"}, {false, {-1400, 0}, 0.2, "Page4"},
        {true, {0, 150}, 0.2, "Page3"},   {true, {0, -150}, 0.2, "Page1"},
    };
    for (const auto& drag : drags) {
        SCOPED_TRACE(fmt::format("{} {} in {} s", drag.Way.x, drag.Way.y, drag.Seconds));
        Heard.clear();
        const auto view = BuildView(5, drag.Vertical);
        // SetPage does not raise OnSelect, so only the page reached by the drag is heard.
        view->SetPage(1);
        Drag("View", drag.Way, drag.Seconds);
        Wait(1.5);
        EXPECT_THAT(Heard, ElementsAre(drag.Page));
        EXPECT_LT(glm::distance(PlaceOf(drag.Page), PlaceOf("View")), 0.01f);
        // The next round builds objects with the same names, so this view must go before they are
        // looked up again.
        SceneObject::Destroy(&view->Owner());
    }
}

TEST_F(ScrollSnapRectTest, ButtonsAndDotsFollowThePage) {
    const auto view = BuildView();
    EXPECT_TRUE(IsMarked("Dot1") && !IsShown("Previous"));
    Press("Next");
    Wait(1);
    EXPECT_TRUE(!IsMarked("Dot1") && IsMarked("Dot2") && IsShown("Previous"));
    // Indices outside the range are clamped: 99 ends on Page5 and -5 on Page1. Page5 is missing
    // from Heard because SetPage is silent, while LerpToPage reports its arrival.
    view->SetPage(99);
    EXPECT_TRUE(IsMarked("Dot5") && !IsShown("Next"));
    view->LerpToPage(-5);
    Wait(1.5);
    EXPECT_THAT(Heard, ElementsAre("Page2", "Page1"));
}

TEST_F(ScrollSnapRectTest, APageComesAsSoonOnASlowPhone) {
    BuildView()->LerpToPage(1);
    // Five frames of 0.2 s make one second. The move has to follow elapsed time, as a fixed share
    // per frame would fall behind here.
    for (int frame = 0; frame < 5; ++frame)
        Engine::Step(0.2);
    EXPECT_THAT(Heard, ElementsAre("Page2"));
}

TEST_F(ScrollSnapRectTest, ASlowPhoneTellsAFastSwipeFromASlowOne) {
    using Kind = Platform::InputEvent::Kind;
    for (const auto& [seconds, page] : {std::pair{0.2, "Page2"}, {0.4, "Page1"}}) {
        Heard.clear();
        const auto view = BuildView();
        const glm::vec2 start = PlaceOf("View");
        // MadeAt runs from -seconds at share 0 to 0 at share 1, so with 0.2 the press is stamped
        // -0.2 and the release 0. Only these stamps tell the two swipes apart, since both cover
        // the same 150 and arrive in the same frame.
        const auto post = [&](Kind what, float share) { // all of it comes within one long frame
            Input::Post(
                {.What = what, .Point = start - glm::vec2(150 * share, 0), .MadeAt = seconds * (share - 1)});
        };
        post(Kind::PointerDown, 0);
        for (const float share : {0.1f, 0.2f, 0.6f, 1.f})
            post(Kind::PointerMove, share);
        post(Kind::PointerUp, 1);
        for (int frame = 0; frame < 8; ++frame)
            Engine::Step(0.45);
        EXPECT_THAT(Heard, ElementsAre(page));
        SceneObject::Destroy(&view->Owner());
    }
}

TEST_F(ScrollSnapRectTest, ItsOwnerMayJumpElsewhereWhenAPageArrives) {
    const auto view = BuildView();
    // Jumps from inside the arrival callback. The end of the move must not put the view back on
    // index 3, and the jump itself must add no second "changing" or page name.
    view->OnSelect.Add([view](int, Ref<SceneObject>) { view->SetPage(1); });
    view->OnChangingPage.Add(Say("changing"));
    view->LerpToPage(3);
    Wait(2);
    EXPECT_THAT(Heard, ElementsAre("changing", "Page4"));
    EXPECT_EQ(view->GetNearestPage(), 1);
}

TEST_F(ScrollSnapRectTest, SetUpAgainItMayStartOnAPageThatWasAddedMeanwhile) {
    const auto view = BuildView();
    Clone(Find("Page5"), Find("Pages"));
    Clone(Find("Dot5"), Find("Dots"))->SetName("Dot6");
    // Index 5 is the sixth page, which exists only since the cloning, so Init has to count pages
    // and dots afresh.
    view->startingPage = 5;
    view->Init();
    EXPECT_TRUE(!IsMarked("Dot1") && IsMarked("Dot6"));
}

TEST_F(ScrollSnapRectTest, DotsThatDoNotMatchThePagesAreLeftAlone) {
    const CaughtLog log;
    // Four dots stand against five pages. The mismatch is logged and no dot is marked, neither for
    // the first page nor after the move.
    BuildView(4)->LerpToPage(1);
    Wait(1);
    EXPECT_TRUE(log.Has("Different count of pages and selection icons"));
    EXPECT_FALSE(IsMarked("Dot1") || IsMarked("Dot2"));
}

TEST_F(ScrollSnapRectTest, WithoutPagesNothingHappens) {
    const auto view = Load<ScrollSnapRect>("ui2/common:PagedView");
    const CaughtLog log;
    view->Init();
    // With no page to go to, both the call and the drag must end without an error in the log.
    view->NextScreen();
    Drag("PagedView", {-150, 0});
    EXPECT_FALSE(log.Has("[error]")) << log.Text();
}

}
