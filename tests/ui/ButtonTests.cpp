/*
 * Drives buttons, price tags and badges through simulated touches and frames, and checks what they
 * report and how they look. Most button tests build a card inside a scrolling list, since the list
 * competes for the same finger. Callbacks append words to the fixture's Heard, so one comparison
 * covers which events came, how often and in what order. Where timing matters, events are posted
 * by hand or through PlayFinger instead of the ready-made gestures.
 */
#include "engine/Frame.h"
#include "engine/device/SettingsStore.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "tests/support/SlowPhone.h"
#include "tests/ui/UiTest.h"
#include "ui/badges/Badge.h"
#include "ui/badges/GroupBadge.h"
#include "ui/buttons/ButtonController.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/buttons/ButtonUIIcon.h"
#include "ui/buttons/UIButton.h"

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ButtonTest : public UiTest {
protected:
    // The content is 2000 high in a view of 600, so the list has room to scroll and can take over
    // a drag. The step at the end lets the new components start before they are touched.
    static void BuildInList(const std::string& entry) {
        Build(R"(<Object name="List" size="600"><ScrollArea content="Content"/>
                   <Object name="Content" size="600 2000">)" +
              entry + "</Object></Object>");
        Step();
    }
    // OnButtonDown is left out of Heard because it fires in every frame of a press and would flood
    // the list.
    Ref<ButtonController> BuildCard() {
        BuildInList(R"(<Object name="Card"><Picture/><ButtonController/></Object>)");
        const auto card = Get<ButtonController>("Card");
        card->OnButtonClick.Add(Say("click"));
        card->OnButtonUp.Add(Say("up"));
        card->OnLongTouch.Add(Say("long"));
        card->OnForceTouch.Add(Say("force"));
        return card;
    }
    static float ScaleOf(const std::string& name) { return Find(name)->Transform.LocalScale().x; }
};

TEST_F(ButtonTest, AShortPressIsHeldInEveryFrameAndThenClicked) {
    int held = 0;
    BuildCard()->OnButtonDown.Add([&] { ++held; });
    Hold("Card");
    Step(17);
    Release();
    // At 1/60 second a frame, 18 calls are 0.3 seconds, still too short for a long touch.
    EXPECT_EQ(held, 18);
    EXPECT_THAT(Heard, ElementsAre("click", "up"));
}

TEST_F(ButtonTest, ATapRightAfterASlowFrameIsNoLongTouch) {
    BuildCard();
    // Posted by hand so that the press falls into a single frame of 0.8 seconds. The length of
    // that frame must not count as time held.
    Input::Post({.What = Platform::InputEvent::Kind::PointerDown, .Point = PlaceOf("Card")});
    Engine::Step(0.8f);
    Release();
    EXPECT_THAT(Heard, ElementsAre("click", "up"));
}

TEST_F(ButtonTest, ATapIsNoLongTouchHoweverLongTheFramesAre) {
    BuildCard();
    const glm::vec2 place = PlaceOf("Card");
    using Kind = Platform::InputEvent::Kind;
    for (const double frame : {0.1, 0.33, 0.7, 3.}) {
        SCOPED_TRACE(frame);
        const auto press = [&](double seconds) {
            Heard.clear();
            // The finger moves by one pixel each way, too little to become a drag. The event's own
            // time, not the frame that delivers it, has to decide how long the press was.
            PlayFinger(frame, {{.What = Kind::PointerDown, .Point = place, .MadeAt = 0.01},
                               {.What = Kind::PointerMove, .Point = place + 1.f, .MadeAt = 0.05},
                               {.What = Kind::PointerUp, .Point = place + 1.f, .MadeAt = seconds}});
        };
        press(0.15);
        EXPECT_THAT(Heard, ElementsAre("click", "up"));
        // The hold grows with the frame, from 1.3 seconds at 0.1 to 10 seconds at 3, so several
        // frames pass before the finger lifts.
        press(3 * frame + 1);
        EXPECT_THAT(Heard, ElementsAre("long"));
    }
}

TEST_F(ButtonTest, NothingFollowsALongTouch) {
    BuildCard();
    Hold("Card");
    Wait(0.45);
    // At 0.45 seconds the touch is not yet long. It becomes so within the next second, and the
    // release then adds neither "click" nor "up".
    EXPECT_THAT(Heard, IsEmpty());
    Wait(1);
    Release();
    EXPECT_THAT(Heard, ElementsAre("long"));
}

// Three ways to lose a press: the card is told to cancel, the platform cancels the pointer, or the
// list takes the finger as a drag. The releases after the first two must stay silent, and the last
// second would reveal a long touch that was still being counted.
TEST_F(ButtonTest, ADragOrACancelledPressIsNoClick) {
    const auto card = BuildCard();
    Hold("Card");
    card->CancelDown();
    Release();
    Hold("Card");
    Input::Post({.What = Platform::InputEvent::Kind::PointerCancelled, .Point = PlaceOf("Card")});
    Step();
    Release();
    Drag("Card", {0, 30});
    Wait(1);
    EXPECT_THAT(Heard, IsEmpty());
}

TEST_F(ButtonTest, AHardPressIsToldOnceAndStillClicks) {
    BuildCard();
    Hold("Card");
    EXPECT_THAT(Heard, IsEmpty()) << "a screen that cannot tell reports full pressure for every touch";
    // The maximum rises only after the first check, which needs a screen without real pressure. Of
    // the four values, 1 and 3.5 stay below the limit, 3.8 reports "force", and 3.9 must not
    // report it again.
    Input::SetMaximumPressure(4);
    Platform::InputEvent harder;
    harder.What = Platform::InputEvent::Kind::PointerMove;
    harder.Point = PlaceOf("Card");
    for (const float pressure : {1.f, 3.5f, 3.8f, 3.9f}) {
        harder.Pressure = pressure;
        Input::Post(harder);
        Step();
        EXPECT_EQ(Heard.size(), pressure > 3.7f ? 1u : 0u);
    }
    Release();
    EXPECT_THAT(Heard, ElementsAre("force", "click", "up"));
}

TEST_F(ButtonTest, APressButtonGivesWayAndSpringsBackAlsoWhenAListTakesTheTouch) {
    BuildInList(R"(<Use name="Go" asset="ui2/common:PressButton"/>)");
    const auto button = Get<UIButton>("Go");
    button->OnButtonDown.Add(Say("down"));
    button->OnButtonUp.Add(Say("up"));
    button->Clicked.Add(Say("click"));
    Hold("Go");
    Wait(0.2);
    EXPECT_LT(ScaleOf("Go"), 0.95f);
    Release();
    // The drag begins with a press, hence the second "down", but the list takes it and neither
    // "up" nor "click" follows. The button must still return to full size without them.
    Drag("Go", {0, 40});
    Wait(0.3);
    EXPECT_FLOAT_EQ(ScaleOf("Go"), 1);
    EXPECT_THAT(Heard, ElementsAre("down", "up", "click", "down"));
}

TEST_F(ButtonTest, ScaleMotionGrowsBackFromWhereItIsAndAfterBeingHidden) {
    const auto button = Load("ui2/common:DialogButton");
    Hold("DialogButton");
    Step(2);
    // Two frames shrink the button only part of the way. One frame after the release it must be
    // larger than that but below 1, which rules out a jump to either end of the motion.
    const float shrunk = ScaleOf("DialogButton");
    Release();
    Step();
    EXPECT_TRUE(shrunk < ScaleOf("DialogButton") && ScaleOf("DialogButton") < 1);

    Hold("DialogButton");
    Wait(0.2);
    EXPECT_FLOAT_EQ(ScaleOf("DialogButton"), 0.85f);
    // The finger lifts while the button is hidden, so the growing back cannot be left to a motion
    // that needs it shown.
    button->SetShown(false);
    Release();
    Wait(0.2);
    button->SetShown(true);
    EXPECT_FLOAT_EQ(ScaleOf("DialogButton"), 1);
}

TEST_F(ButtonTest, ColourAndKeyTakeEffectWithTheNextFrame) {
    const auto button = Load<ButtonUI>("ui2/common:DialogButton");
    button->OnSetText("Mine");
    button->_backgroundColor = ButtonUI::Colors::Green;
    Step(2);
    EXPECT_EQ(TextOf("Label"), "Mine");
    EXPECT_EQ(button->Get<Picture>()->GetColour(), Colour::FromBytes(85, 207, 150));

    button->_messageString = "UI.MessageBox.Cancel";
    // Colour 9 comes out as plain white. The key's text replaces "Mine", although that was set
    // directly.
    button->_backgroundColor = ButtonUI::Colors{9};
    Step();
    EXPECT_EQ(TextOf("Label"), "Cancel");
    EXPECT_EQ(button->Get<Picture>()->GetColour(), Colour::White);
}

TEST_F(ButtonTest, APriceShowsItsCurrencyUnlessItIsRealMoney) {
    const auto price = Load<ButtonUIIcon>("ui2/common:PriceButton");
    price->OnSetIcon(ButtonUIIcon::IconType::Jewel);
    EXPECT_EQ(Get<Picture>("Icon")->GetSprite()->Name, "LobbyAtlas_IconGem");
    price->OnSetIcon(ButtonUIIcon::IconType::Cash);
    EXPECT_FALSE(IsShown("Icon"));
    // Gold follows Cash so that the sprite has to be set anew after the icon was hidden.
    price->OnSetIcon(ButtonUIIcon::IconType::Gold);
    EXPECT_EQ(Get<Picture>("Icon")->GetSprite()->Name, "LobbyAtlas_IconGold");
}

TEST_F(ButtonTest, TheTestersButtonRecordsANetworkError) {
    Analytics::CheckNetworkAlarm::Instance();
    Build(R"(<Object name="Fail" size="100"><Button/><testNetAlarmButton/></Object>)");
    Press("Fail");
    Press("Fail");
    // Two presses still leave 1: the setting is a flag, not a count.
    EXPECT_EQ(SettingsStore::Shared().Get("NeedNetAlarm", 0), 1);
}

// Constructing it makes it the current manager, so a test creates it before it builds any badges.
// It only keeps the list and shows nothing of its own accord.
struct BadgeList : IBadgeManager {
    BadgeList() { Current = this; }
    void OnAddBadge(Ref<Badge> badge) override { Badges.push_back(badge); }
    void RemoveBadge(Ref<Badge> badge) override { std::erase(Badges, badge); }
    Ref<Badge> Find(BadgeType) const override { return nullptr; }
    std::vector<Ref<Badge>> Badges;
};

TEST_F(ButtonTest, ADotIsUnseenUntilTheManagerShowsItUnlessItIsDirect) {
    const auto plain = Load<Badge>("ui2/common:RedDot"), direct = Load<Badge>("ui2/common:RedDot");
    plain->AlwaysShow = true;
    plain->AddBadge(BadgeType::ShopButton);
    EXPECT_TRUE(plain->IsShow);
    direct->OnDirectShow();
    Step();
    // Wanting to be shown is not enough: IsShow is true, yet the dot stays transparent.
    // OnDirectShow makes the other one visible without a manager.
    EXPECT_EQ(plain->CanvasGroup()->Alpha(), 0);
    EXPECT_EQ(direct->CanvasGroup()->Alpha(), 1);
}

TEST_F(ButtonTest, AGroupOfDotsIsOneBadgeToTheManager) {
    const BadgeList manager;
    // The repeat makes Dot1 to Dot3, which "Dot*" gathers, while "." names the badge on the
    // group's own object. Only that one may reach the manager.
    const auto slots = Build(R"(
        <Object><Badge/><GroupBadge _badge="." _badgeObjs="Dot*" _badgeType="Battle"/>
          <Object name="Dot#" repeat="3"/></Object>)");
    ASSERT_EQ(manager.Badges.size(), 1u);
    EXPECT_EQ(manager.Badges[0]->Type(), BadgeType::Battle);
    manager.Badges[0]->OnShowBadge.Add([this](Ref<Badge>) { Heard.push_back("show"); });
    manager.Badges[0]->OnHideBadge.Add([this](Ref<Badge>) { Heard.push_back("hide"); });

    slots->Get<GroupBadge>()->Hide(true);
    // Valid indexes run from 0 to 2, so -1 and 3 hide the group, and 1 shows the second dot, Dot2.
    // With the call to Hide that makes three times "hide" and then "show".
    for (const int index : {-1, 3, 1})
        slots->Get<GroupBadge>()->ShowAt(index, true);
    EXPECT_THAT(Heard, ElementsAre("hide", "hide", "hide", "show"));
    EXPECT_TRUE(!IsShown("Dot1") && IsShown("Dot2") && !IsShown("Dot3"));

    // Destroying the group must take its badge out of the manager's list too.
    SceneObject::Destroy(slots);
    EXPECT_THAT(manager.Badges, IsEmpty());
}

}
