/*
 * Checks the ad button of the shop: when an ad pays, when it is held back and what happens if it
 * fails. A tap starts loading, and the ad card appears by itself if the player is still there when
 * it is ready. Payment is judged by the requests that reach the service and by the jewels in its
 * record. For failures the tests make the service refuse the reward, or replace the source of ads
 * with AdsWithoutFill.
 */
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/shop/ads/AdMessageBox.h"
#include "lobby/shop/ads/RewardAdManager.h"
#include "services/AppSettings.h"
#include "services/IGameManager.h"
#include "tests/lobby/shop/ShopTest.h"
#include "ui/loading/BusyPanel.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PlainMessage.h"

#include <thread>

namespace {

using AdTest = ShopTest;

TEST_F(AdTest, OnlyAnAdThatIsWatchedToItsEndPays) {
    const int jewels = Record().Wallet.Jewel;
    Tap("AdButton");
    EXPECT_TRUE(IsShown("AdButton/Wait"));
    // Closed after 7 seconds the ad has not ended, and no request may reach the service. The
    // second one is given 8 seconds and pays 2 jewels.
    Wait(7);
    SavePicture("PracticeAd");
    Press("Layout/Close");
    Wait(2);
    EXPECT_THAT(RequestsTo(Path::RewardAds), testing::IsEmpty());
    EXPECT_FALSE(IsShown("AdButton/Wait"));

    Tap("AdButton");
    Wait(8);
    EXPECT_EQ(Record().Wallet.Jewel, jewels + 2);
    EXPECT_FALSE(IsShown("AdButton"));
    ExpectAgreement();

    // The button is gone after the reward and returns an hour later, without the stack. Another
    // hour and a half, 2.5 in total, brings the stack as well.
    Later(TimeSpan::FromHours(1));
    Events::Send(Events::EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Shop, false));
    EXPECT_TRUE(IsShown("AdButton") && !IsShown("AdButton/Stack"));
    Later(TimeSpan::FromHours(1.5));
    LogIn();
    EXPECT_TRUE(IsShown("AdButton/Stack"));
}

TEST_F(AdTest, OneThatTheServiceFailsToPayBringsTheEntryAnewOnlyOnce) {
    // The failure is set to last, so that both rounds meet it.
    Service().Fail(Path::RewardAds, {.Status = 500}, Practice::LobbyService::Always);
    for (const bool isFirst : {true, false}) {
        Tap("AdButton");
        Wait(8);
        // The first failure asks for a new entry without a message. After that login a second one
        // shows a message box instead, so the player is not sent round in a circle.
        EXPECT_EQ(MustEnterAnew(), isFirst);
        EXPECT_EQ(IsShown("MessageBox"), !isFirst);
        if (isFirst)
            LogIn();
    }
}

TEST_F(AdTest, OneThatLoadsTooLateWaitsForTheNextPress) {
    UI2::BusyPanel wait;
    const auto search = Build("<Object name='Search'/>"); // its screen is no popup
    // Each pair leaves the shop in one way and comes back from it. The functions hold search and
    // wait by reference, so both are declared first and outlive them.
    const std::pair<std::function<void()>, std::function<void()>> ways[] = {
        {[] { App::IGameManager::Instance()->LoadGameContext(App::GameContextType::MatchGame); },
         [] { App::IGameManager::Instance()->LoadGameContext(App::GameContextType::Lobby); }},
        {[] { UI2::OpenPlainMessage("Something is read"); }, [] { PressBack(); }},
        {[&] { UI2::OpenPopups::Add(search); }, [&] { UI2::OpenPopups::Remove(search); }},
        {[&] { wait.Show(); }, [&] { wait.Hide(); }}, // the search is not answered yet
    };
    for (const auto& [goOn, comeBack] : ways) {
        Tap("AdButton");
        // Follows the tap at once, so the ad becomes ready only while the player is elsewhere.
        goOn();
        Wait(4);
        EXPECT_FALSE(IsShown("PracticeAdCard") || IsShown("AdButton/Wait"));
        comeBack();
        Wait(1);
        EXPECT_FALSE(IsShown("PracticeAdCard"));
        // No wait is needed before the card is seen: the ad that came too late was kept. Closing
        // it early earns nothing, so the button remains for the next round.
        Tap("AdButton");
        EXPECT_TRUE(IsShown("PracticeAdCard"));
        Press("Layout/Close");
        Wait(1);
    }
}

// A source of ads that never has one: loading fails, and being asked to show an ad fails the test.
class AdsWithoutFill final : public Ads::IAdsService {
    struct Ad final : Ads::IRewardedAd {
        explicit Ad(Ads::AdReactions reactions) : Reactions(std::move(reactions)) {}
        // The reaction runs on a thread of its own, but join holds the caller until it returns. A
        // reaction that waited for the calling thread would therefore hang here.
        void Load() override { std::thread(Reactions.FailedToLoad, "No fill").join(); }
        bool IsLoaded() const override { return false; }
        void Show() override { FAIL(); }

        Ads::AdReactions Reactions;
    };

    void Start(const std::string&) override {}
    std::unique_ptr<Ads::IRewardedAd> CreateRewardedAd(const std::string&,
                                                       Ads::AdReactions reactions) override {
        return std::make_unique<Ad>(std::move(reactions));
    }
};

TEST_F(AdTest, AFailureOnAnotherThreadIsToldAndTheButtonStays) {
    Ads::RewardAdManager::Instance()->UseService(std::make_unique<AdsWithoutFill>());
    Tap("AdButton");
    // The player reads a text of the game, not the "No fill" that the source reported.
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("No advertisement"));
    EXPECT_TRUE(IsShown("AdButton") && !IsShown("AdButton/Wait"));
}

TEST_F(AdTest, ABuildWithoutAdsDoesNothing) {
    App::AppSettings::Current().AndroidAdsAppId.clear();
    Tap("AdButton");
    EXPECT_FALSE(IsShown("PracticeAdCard") || IsShown("AdButton/Wait"));
}

TEST_F(AdTest, TheBoxOfARewardClosesByTheBackKey) {
    Load<UI2::Lobby::AdMessageBox>("ui2/shop:AdMessageBox")->OnShow(12, 3);
    // TextsOf puts a bar after each text, so "|12|" matches a whole label and not a part of 120 or
    // 112.
    EXPECT_THAT(TextsOf("AdMessageBox"), testing::AllOf(HasSubstr("|12|"), HasSubstr("|3|")));
    Step();
    SavePicture("AdMessageBox");
    PressBack();
    EXPECT_FALSE(IsShown("AdMessageBox"));
}

}
