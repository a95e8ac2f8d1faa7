/*
 * Tries out basic pieces that other screens build on: the watch for missing texts, a popup with a
 * single instance, reused list rows and a countdown. Callbacks made with Say leave their words in
 * Heard, which the tests compare in order.
 */
#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/ui/UiTest.h"
#include "ui/popups/NetworkAlarmPopup.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/TemplateRows.h"

#include <gtest/gtest-spi.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

TEST_F(UiTest, AMissingTextFailsATestUnlessItIsExpected) {
    const auto ask = [] {
        Common::Locale::LocaleManager::Instance().Get(Common::LocaleType("No.Such.Text"));
    };
    // This has to come before ExpectMissing, which lets the same log line pass from then on.
    EXPECT_NONFATAL_FAILURE(ask(), "No.Such.Text");
    ExpectMissing("No.Such.Text");
    ask();
}

TEST_F(UiTest, ASinglePopupOpensOnceAndLeavesTheBackKeyHoweverItEnds) {
    using UI2::NetworkAlarmPopup;
    StartBackKey()->OnAddBack(Say("below"));
    EXPECT_EQ(NetworkAlarmPopup::Instance(), NetworkAlarmPopup::Instance());
    PressBack();
    EXPECT_FALSE(NetworkAlarmPopup::IsOpen());
    // The first back press closed the popup, so Instance opens another. Destroying it directly
    // must also take it off the back key, or the second press would not reach "below".
    SceneObject::Destroy(&NetworkAlarmPopup::Instance()->Owner());
    PressBack();
    EXPECT_THAT(Heard, ElementsAre("below"));
}

TEST_F(UiTest, RowsAreKeptForTheNextFillingAndSpareOnesHidden) {
    const auto row =
        Build<Text>(R"(<Object name="List" size="100"><Use name="Row" asset="Label"/></Object>)");
    UI2::TemplateRows<Text> rows;
    const auto fill = [&](const std::vector<std::string>& words) {
        rows.Fill(row, words, [](Text& text, const std::string& word) { text.SetText(word); });
        return TextsOf("List");
    };
    EXPECT_EQ(fill({"a", "b", "c"}), "a|b|c|");
    EXPECT_EQ(fill({"d"}), "d|");
    EXPECT_EQ(fill({"e", "f"}), "e|f|");
    // Three rows from the longest filling and the hidden template: shorter fillings neither add
    // nor delete children.
    EXPECT_EQ(Find("List")->ChildCount(), 4);
}

TEST_F(UiTest, ACountdownFollowsTheClockAndEndsOnce) {
    Clock::Set(DateTime::Parse("2026-01-01T12:00:00Z"));
    const auto countdown =
        Build<UI2::Countdown>(R"(<Use name="Left" asset="Label"><Countdown _textField="."/></Use>)");
    countdown->Ended.Add(Say("ended"));
    // 61 seconds show as 00:01:01, and 2 seconds later 59 are left. The hour after that goes far
    // past the end, where the display stops at zero. Three more frames would reveal a second
    // "ended".
    countdown->Start(Clock::UtcNow() + TimeSpan::FromSeconds(61));
    EXPECT_EQ(TextOf("Left"), "00:01:01");
    Clock::Advance(2);
    Step();
    EXPECT_EQ(TextOf("Left"), "00:00:59");
    Clock::Advance(3600);
    Step(3);
    EXPECT_EQ(TextOf("Left"), "00:00:00");
    EXPECT_THAT(Heard, ElementsAre("ended"));
}

}
