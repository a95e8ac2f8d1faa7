#include "collection/marks/Marks.h"
#include "engine/base/Clock.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/board/ClanAdBannerView.h"
#include "lobby/social/spare/SocialTopTab.h"
#include "lobby/social/widgets/SliderButton.h"
#include "lobby/social/widgets/SpecialClanName.h"
#include "tests/lobby/tab/TabTest.h"
#include "ui/widgets/IndexedComponent.h"

namespace {

using Engine::TimeSpan;

class SocialWidgetTest : public TabTest {
protected:
    SocialWidgetTest() { LogIn(); }

    static Engine::Ref<Social::SliderButton> Stepper(const std::string& fields) {
        return Build<Social::SliderButton>(
            R"(<Use asset="ui2/clan:Stepper"><SliderButton _changeEvent="false" )" + fields + "/></Use>");
    }
};

TEST_F(SocialWidgetTest, AnInfiniteStepperGoesRound) {
    Stepper(R"(_max="3")");
    Press("Left");
    EXPECT_EQ(TextOf("Value"), "3");
    Press("Right");
    EXPECT_EQ(TextOf("Value"), "0");
}

TEST_F(SocialWidgetTest, AHeldStepperSpeedsUpAndStopsAtItsEnd) {
    const auto stepper = Stepper(R"(_max="60" _infinity="false")");
    Press("Left");
    EXPECT_EQ(stepper->Focus(), 0);
    Hold("Right");
    Wait(0.4);
    EXPECT_EQ(stepper->Focus(), 1);
    Wait(1.05); // after 0.5, 0.45 and 0.4 seconds
    EXPECT_EQ(stepper->Focus(), 4);
    Wait(4);
    EXPECT_EQ(stepper->Focus(), 60);
    Release();
    Press("Left");
    Wait(1);
    EXPECT_EQ(stepper->Focus(), 59);
}

TEST_F(SocialWidgetTest, TrophiesMakeAClansNameGrander) {
    const auto name = Load<Social::SpecialClanName>("ui2/clan:SpecialClanName");
    for (const auto& [trophies, look] :
         {std::pair(9999, 0), {10000, 1}, {45000, 4}, {99999, 4}, {-20000, 0}}) {
        name->SetName("Clan", trophies);
        EXPECT_EQ(name->Get<UI2::IndexedComponent>()->Index(), look) << trophies;
    }
}

TEST_F(SocialWidgetTest, AStripOfTabsFollowsItsStyle) {
    const auto strip = Build<Social::SocialTopTab>(R"(
        <Object><SocialTopTab/><RowLayout/>
          <Use name="Tab#" asset="TextButton" repeat="2"><SocialTab _on="Shine" _text="Label"/></Use>
        </Object>)");
    strip->SetStyle(Social::TabStyle::Clan);
    EXPECT_EQ(strip->Focus(), Social::TabName::UnKnown);
    Wait(0.3);
    EXPECT_EQ(strip->Focus(), Social::TabName::Chat);
    Press("Tab2");
    EXPECT_EQ(strip->Focus(), Social::TabName::Search);
    EXPECT_FALSE(IsShown("Tab1/Shine"));
}

TEST_F(SocialWidgetTest, ALastLoginIsToldInItsLargestUnit) {
    for (const auto& [minutes, words] :
         {std::pair(29 * 60.0, "Seen 1 d ago"), {150, "Seen 2 h ago"}, {0.3, "Seen 1 min ago"}})
        EXPECT_EQ(Social::ClanLocale::GetUserTime(Engine::Clock::UtcNow() - TimeSpan::FromMinutes(minutes)),
                  words);
}

TEST_F(SocialWidgetTest, WhatHasNoPictureGetsTheNeutralOne) {
    using namespace UI2::Marks;
    EXPECT_NE(Flag("K_R"), Flag(""));
    EXPECT_EQ(Flag("_ASIA"), Flag(""));
    EXPECT_EQ(Flag("ZZ"), Flag(""));
    EXPECT_EQ(Emblem(77), Emblem(0));
}

TEST_F(SocialWidgetTest, TheBannerShowsEachAdvertisementForFiveSeconds) {
    const auto banner = Load<Social::ClanAdBannerView>("ui2/clan:AdBanner");
    banner->SetData({{.OidAd = 1, .Title = "A"}, {.OidAd = 2, .Title = "B"}, {.OidAd = 3, .Title = "C"}});
    Wait(1);
    for (const auto& [element, title] : {std::pair("Ad1", "A"), {"Ad2", "B"}, {"Ad1", "C"}, {"Ad2", "A"}}) {
        EXPECT_EQ(TextOf(std::string(element) + "/Title"), title);
        Wait(5);
    }
    banner->SetData({});
    Wait(6);
    EXPECT_TRUE(IsShown("Words2"));
    EXPECT_FALSE(IsShown("Words1") || IsShown("Ad1") || IsShown("Ad2"));
}

}
