/*
 * Checks how popups stack, who gets the back key, and how a message box opens, is answered and
 * goes. Orders are counted up from 10 as popups open, and a floating one goes to 10000. The back
 * key belongs to what lies on top: it runs that popup's action, or does nothing if the thing on
 * top has none. A Ref turns false once its object is destroyed, which is how the tests see that a
 * box has closed.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollArea.h"
#include "staticdata/records/SoundInfo.h"
#include "tests/ui/UiTest.h"
#include "ui/CreateFromAsset.h"
#include "ui/loading/BusyPanel.h"
#include "ui/loading/LoadingWnd.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/NetworkAlarmPopup.h"
#include "ui/popups/OpenPopups.h"

#include <fmt/format.h>

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;
using testing::IsEmpty;
using ColorType = UIButton::ColorType;

namespace {

class PopupTest : public UiTest {
protected:
    // Each call makes another box. The wait lets it finish scaling in, so that touches meet the
    // panel at its full size.
    static Ref<MessageBox> OpenBox() {
        const Ref<MessageBox> box = MessageBox::Instance();
        box->Open("Title", "Message");
        Wait(0.35);
        return box;
    }
    static int OrderOf(Ref<PopupController> popup) { return popup->Get<Canvas>()->Order(); }
};

TEST_F(PopupTest, TheOrderCountsDepthAndSortsNothing) {
    const auto lower = OpenBox(), upper = OpenBox();
    EXPECT_EQ(OrderOf(lower), 11);
    EXPECT_EQ(OrderOf(upper), 12);
    EXPECT_EQ(OpenPopups::All().size(), 2u);

    lower->Close();
    const auto next = OpenBox();
    // One box is left open, so the count gives 10 + 1 + 1 = 12 again, the same order that upper
    // still holds.
    EXPECT_EQ(OrderOf(next), 12);
    // A point in the corner, outside the panel, where a touch closes the topmost box.
    PressAt({10, 10});
    EXPECT_FALSE(next) << "of two equal ones the later lies on top";
    ASSERT_TRUE(upper);

    upper->OnSetOrder();
    upper->FloatOnTop();
    EXPECT_EQ(OrderOf(upper), 10000);
    upper->Close();
    // Upper was counted a second time by OnSetOrder but is taken off once by Close, so 11 stays,
    // while the list is empty. The counter is not the length of the list.
    EXPECT_EQ(OpenPopups::PopupOrder(), 11);
    EXPECT_THAT(OpenPopups::All(), IsEmpty());
}

TEST_F(PopupTest, ScalesInWithASwingAlsoWhileTheGameStandsStill) {
    Time::SetScale(0);
    MessageBox::Instance()->Open("", "");
    const Transform& panel = Find("Panel")->Transform;
    EXPECT_EQ(panel.LocalScale().x, 0.5f);
    // Scale 0 stops the game clock, so the swing has to run on real time: from half size past full
    // size at 0.2 s, and to exactly 1 at 0.35 s.
    Wait(0.2);
    EXPECT_GT(panel.LocalScale().x, 1);
    Wait(0.15);
    EXPECT_EQ(panel.LocalScale().x, 1);
}

TEST_F(PopupTest, AMissingAssetIsLoggedAndOpensNothing) {
    const CaughtLog log;
    EXPECT_FALSE(CreateFromAsset<PopupController>("ui2/common:NoSuchPopup"));
    EXPECT_TRUE(log.Has("NoSuchPopup"));
    // 10 is the count with nothing open; a failed creation must not raise it.
    EXPECT_EQ(OpenPopups::PopupOrder(), 10);
}

TEST_F(PopupTest, BackKeyRunsTheLastActionAndOneAddedAgainKeepsItsPlace) {
    const auto backKey = StartBackKey();
    const Action<> a = Say("A"), b = Say("B");
    // The second A changes nothing: the order stays A, B, so B runs first. Running an action does
    // not remove it, hence B twice, and removing B a second time does no harm.
    for (const Action<>& action : {a, b, a})
        backKey->OnAddBack(action);
    PressBack();
    PressBack();
    backKey->OnRemoveBack(b);
    backKey->OnRemoveBack(b);
    PressBack();
    EXPECT_THAT(Heard, ElementsAre("B", "B", "A"));
}

TEST_F(PopupTest, BackKeyPassesOverOwnersThatAreGone) {
    const auto backKey = StartBackKey();
    const auto careless = SceneObject::Create("Careless");
    backKey->OnAddBack(Say("below"));
    // The first part names the owner of the action. This one was added last and would run first,
    // but with its owner destroyed the key goes on to the one below.
    backKey->OnAddBack({careless.Get(), [this] { Heard.push_back("gone"); }});
    SceneObject::Destroy(careless);
    PressBack();
    EXPECT_THAT(Heard, ElementsAre("below"));
}

TEST_F(PopupTest, BackKeyClosesBoxesFromTheTopAndThenAsksWhetherToQuit) {
    StartBackKey();
    const auto first = OpenBox(), second = OpenBox();
    PressBack();
    EXPECT_TRUE(first && !second);
    PressBack();
    EXPECT_FALSE(IsShown("MessageBox"));

    PressBack();
    // The question whether to quit floats above everything opened the normal way. The back key
    // answers it with no; quitting takes a press on its button.
    EXPECT_EQ(Get<Canvas>("MessageBox")->Order(), 10000);
    PressBack();
    EXPECT_FALSE(IsShown("MessageBox"));
    EXPECT_FALSE(Phone.IsQuitRequested());

    PressBack();
    Wait(0.35);
    // Buttons made by AddButton are found under the name Element.
    Press("Element");
    EXPECT_TRUE(Phone.IsQuitRequested());
}

TEST_F(PopupTest, BackKeyReachesNothingThatIsCovered) {
    const auto backKey = StartBackKey();
    backKey->OnAddBack(Say("screen"));
    const auto page = OpenBox();
    page->OnCloseButtonClick.Add(Say("page"));
    const Action<> board = Say("board on the page");
    backKey->OnAddBack(board);
    // This popup takes a place in the stack but adds no action for the back key. The key must stop
    // at it and not reach the page below.
    Build(R"(<Use name="Cube" asset="Popup"/>)")->Get<PopupController>()->OnSetOrder(); // without an answer
    PressBack();
    EXPECT_THAT(Heard, IsEmpty());
    SceneObject::Destroy(Find("Cube"));

    BusyPanel busy;
    busy.Show();
    PressBack();
    EXPECT_THAT(Heard, IsEmpty());
    const auto error = OpenBox();
    // Floating lifts the box above the busy panel, so the key closes the box although the panel is
    // still up.
    error->FloatOnTop();
    PressBack();
    EXPECT_FALSE(error);
    busy.Hide();

    const auto curtain = Load<LoadingWnd>("ui2/common:LoadingWnd");
    PressBack();
    EXPECT_THAT(Heard, IsEmpty());
    curtain->Hide();

    // With the covers gone the key goes down step by step: the board, then, once that is removed,
    // the page, which closes, and at last the screen.
    PressBack();
    backKey->OnRemoveBack(board);
    PressBack();
    PressBack();
    EXPECT_THAT(Heard, ElementsAre("board on the page", "page", "screen"));
}

TEST_F(PopupTest, ABoxThatFloatsGetsTheBackKeyUnlessACoverIsDrawnAboveIt) {
    const auto backKey = StartBackKey();
    // One order below the 10000 of a floating box and one above it, each with the cover added
    // before and after the box. The order of drawing must decide, not the order of adding.
    for (const int order : {950, 20000})
        for (const bool isCoverFirst : {true, false}) {
            SCOPED_TRACE(testing::Message() << order << ' ' << isCoverFirst);
            const auto cover = Build<Canvas>(fmt::format(R"(<Object><Canvas order="{}"/></Object>)", order));
            const Action<> close{cover.Get(), [this] { Heard.push_back("cover"); }};
            if (isCoverFirst)
                backKey->OnAddCover(close);
            const auto box = OpenBox();
            box->FloatOnTop();
            if (!isCoverFirst)
                backKey->OnAddCover(close);

            PressBack();
            const bool isBoxAbove = order < PopupController::TopOrder;
            EXPECT_EQ(bool(box), !isBoxAbove);
            // Exactly one of the two gets the key: at 950 the box closes and nothing is heard, at
            // 20000 the cover is heard and the box stays. The exchange also empties Heard for the
            // next round.
            EXPECT_EQ(std::exchange(Heard, {}).size(), isBoxAbove ? 0u : 1u);
            if (box)
                box->Close();
            // Takes the cover's action out of play too, as the cover owns it.
            SceneObject::Destroy(&cover->Owner());
        }
}

TEST_F(PopupTest, AnAnswerRunsItsActionAloneAndEveryOtherWayOutTheCloseCallback) {
    StartBackKey();
    // The lambdas all have types of their own, and std::function lets them share an array. The
    // answer must not be followed by the close callback as well.
    const std::pair<std::function<void()>, std::string> ways[] = {
        {[] { Press("Element"); }, "answer"},
        {[] { Press("Close"); }, "closed"},
        {[] { PressAt({10, 10}); }, "closed"},
        {[] { PressBack(); }, "closed"},
    };
    for (const auto& [leave, expected] : ways) {
        Heard.clear();
        const auto box = OpenBox();
        box->AddButton("Yes", Say("answer"), ColorType::Blue);
        box->OnCloseButtonClick.Add(Say("closed"));
        PressAt(PlaceOf("Window"));
        ASSERT_TRUE(box) << "a touch on the panel closes nothing";
        leave();
        EXPECT_THAT(Heard, ElementsAre(expected));
        EXPECT_FALSE(box);
    }
}

TEST_F(PopupTest, AnAnswerMayTakeItsOwnBoxAway) {
    const auto box = OpenBox();
    // The action destroys the box while the press on its button is still being handled. The
    // handling must cope with that, and the count must go back to 10 without a call of Close.
    box->AddButton("Restart", [box] { SceneObject::Destroy(&box->Owner()); }, ColorType::Red);
    const CaughtLog log;
    Press("Element");
    EXPECT_FALSE(log.Has("[error]")) << log.Text();
    EXPECT_EQ(OpenPopups::PopupOrder(), 10);
}

TEST_F(PopupTest, TheBoxBreaksLinesAndPaintsUnknownColoursBlue) {
    const auto box = MessageBox::Instance();
    const auto button = box->AddButton("UI.MessageBox.OK", nullptr, ColorType{7});
    // The doubled backslash puts a backslash and an n into the text, as two characters. The box
    // makes a line break of them and adds an empty line above and below the message.
    box->Open("c\\nd", "a\\nb");
    Step(2);
    EXPECT_EQ(TextOf("Message"), "\na\nb\n");
    EXPECT_EQ(TextOf("Title"), "c\nd");
    EXPECT_EQ(TextOf("Element"), "UI.MessageBox.OK") << "labels are not looked up";
    EXPECT_EQ(button->Get<Picture>()->GetColour(), Colour::FromBytes(119, 209, 215));
}

TEST_F(PopupTest, ABoxThatWaitsHiddenInItsSceneKeepsTheLabelsOfItsButtons) {
    const auto box = Build(R"(<Use asset="ui2/common:MessageBox" hidden="true"/>)")->Get<MessageBox>();
    // The button is added while the box has not been shown yet; Open must not put the label from
    // the asset back over it.
    box->AddButton("Update", Say("store"), ColorType::Green);
    box->Open("", "There is a new version.");
    Wait(0.35);
    EXPECT_EQ(TextOf("Element"), "Update");
    Press("Element");
    EXPECT_THAT(Heard, ElementsAre("store"));
}

TEST_F(PopupTest, TheBoxOpensWithoutAnyBundle) {
    // Takes the bundles away, so the box must not depend on one.
    Assets::SetBundleSource({});
    OpenBox()->AddButton("OK", Say("OK"), ColorType::Blue);
    Press("Element");
    EXPECT_THAT(Heard, ElementsAre("OK"));
}

TEST_F(PopupTest, AnEndlessMessageScrollsAndLeavesTheButtonsOnTheScreen) {
    std::string message;
    // Sixty lines, broken by the box itself as above, are far more than the panel may grow to.
    for (int line = 0; line < 60; ++line)
        message += "A line\\n";
    const auto box = MessageBox::Instance();
    for (int i = 0; i < 4; ++i)
        box->AddButton("OK", nullptr, ColorType::Blue);
    box->Open("Terms", message);
    Wait(0.35);
    EXPECT_LT(Find("Panel")->Transform.Size().y, 1280);
    Drag("Window", {0, 200});
    // A drag by 200 has to scroll by more than 150; the margin allows for a part of the way that
    // does not scroll.
    EXPECT_GT(Get<ScrollArea>("Window")->Offset().y, 150);
}

TEST_F(PopupTest, TheBoxSoundsWhenItComesIsPressedAndGoes) {
    const auto sounds = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo();
    // Listening starts before the box opens, or its first sound would be missed.
    ListenToSounds();
    OpenBox()->AddButton("OK", nullptr, ColorType::Blue);
    Press("Element");
    EXPECT_THAT(Heard, ElementsAre(sounds->CommonPopupShowSfxPath, sounds->CommonButtonSfxPath,
                                   sounds->CommonPopupHideSfxPath));
}

TEST_F(PopupTest, TheNetworkAlarmExistsOnceAndLeavesTheBackKeyAsItWas) {
    StartBackKey()->OnAddBack(Say("battle"));
    const auto alarm = NetworkAlarmPopup::Instance();
    alarm->OnShow();
    EXPECT_EQ(NetworkAlarmPopup::Instance(), alarm);
    PressBack();
    EXPECT_FALSE(alarm);

    NetworkAlarmPopup::Instance()->OnShow();
    Wait(0.35);
    Press("OK");
    EXPECT_FALSE(IsShown("NetworkAlarmPopup"));
    // Only the action from before the alarm is left, so the alarm has taken its own away after
    // both ways of closing.
    PressBack();
    EXPECT_THAT(Heard, ElementsAre("battle"));
}

}
