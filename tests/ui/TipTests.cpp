/*
 * Checks four short-lived messages: a tip, a tip message that replaces its button, an info bubble
 * with a link, and a notice that expires. The tests open them, touch the screen or let time pass,
 * and then look at what is shown, what Heard recorded and which pages the practice device was
 * asked to open.
 */
#include "engine/ui/Text.h"
#include "tests/ui/UiTest.h"
#include "ui/tips/InfoMessage.h"
#include "ui/tips/SystemMessage.h"
#include "ui/tips/Tip.h"
#include "ui/tips/TipMessage.h"

using namespace Engine;
using namespace UI2;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using TipTest = UiTest;

TEST_F(TipTest, TheNextTouchClosesATipEvenOnItsOwnButton) {
    const auto tip = Load<Tip>("ui2/common:Tip");
    tip->OpenMessage.Add([this](bool open) { Heard.push_back(open ? "open" : "closed"); });
    tip->OnSetMessage("Hello");
    Step();
    Press("Button");
    Wait(0.2);
    EXPECT_EQ(Find("Bubble")->Transform.LocalScale().x, 1);
    // The bubble is open, so this press must only close it and not open it again through the same
    // button. The third press opens it and the touch in the corner closes it.
    Press("Button");
    EXPECT_FALSE(IsShown("Bubble"));
    Press("Button");
    PressAt({10, 10});
    EXPECT_THAT(Heard, ElementsAre("open", "closed", "open", "closed"));
}

TEST_F(TipTest, ATipMessageFitsItsTextAndStandsInForItsButton) {
    const auto root = Build(R"(
        <Object><Object name="Emote"><Button/></Object>
          <Use name="Bubble" asset="ui2/common:TipMessage"><TipMessage _button="../Emote"/></Use></Object>)");
    const auto tip = root->GetFromChildren<TipMessage>();
    tip->OnHide.Add(Say("hidden"));
    tip->OnShow("one\ntwo\nthree");
    Step(2);
    EXPECT_FALSE(IsShown("Emote"));
    PressAt({10, 10});
    EXPECT_TRUE(IsShown("Emote") && !IsShown("Bubble"));
    EXPECT_THAT(Heard, ElementsAre("hidden"));

    // An empty text keeps the old one, yet the height is still fitted again: this 1 gives way to
    // the text's preferred height plus 60.
    tip->Owner().Transform.SetHeight(1);
    tip->OnShow("");
    EXPECT_EQ(TextOf("Bubble"), "one\ntwo\nthree");
    EXPECT_FLOAT_EQ(Find("Bubble")->Transform.Size().y, Get<Text>("Text")->PreferredHeight() + 60);
}

TEST_F(TipTest, AnInfoBubbleClosesOnAnyTouchAndOpensItsPageOnlyByTheLink) {
    Common::Locale::LocaleManager::Instance().AddDynamicLocale("Odds.Url,https://help.example/odds");
    Build(R"(<Use asset="ui2/common:InfoMessage" url="Odds.Url"/>)");
    Step();
    const std::function<void()> ways[] = {[] { Press("Button"); }, [] { PressAt({10, 10}); },
                                          [] { Press("Link"); }};
    for (const auto& close : ways) {
        // Checked at the start of each round, this proves that the previous way of closing opened
        // no page. The link therefore has to come last.
        EXPECT_THAT(Phone.ShownPages, IsEmpty());
        Press("Button");
        Wait(0.2);
        ASSERT_TRUE(IsShown("Bubble"));
        close();
        EXPECT_FALSE(IsShown("Bubble"));
    }
    EXPECT_THAT(Phone.ShownPages, ElementsAre("https://help.example/odds"));
}

TEST_F(TipTest, ANoticeGoesByItselfAndASecondOneGetsItsFullTime) {
    const auto notice = Load<SystemMessage>("ui2/common:SystemMessage");
    notice->OnShow("First");
    Wait(2);
    notice->OnShow("Second");
    // The second notice is now two seconds old and the first would be four. A timer left over from
    // the first would have hidden it already; its own runs out within the next second.
    Wait(2);
    EXPECT_EQ(TextOf("SystemMessage"), "Second");
    Wait(1);
    EXPECT_FALSE(IsShown("SystemMessage"));
}

}
