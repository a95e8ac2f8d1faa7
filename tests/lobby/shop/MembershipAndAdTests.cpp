/*
 * Checks the daily gift of a bought membership and, after it, the ad button of the shop. The
 * membership tests move the clock with Later to the next reset or to the end of the membership,
 * then compare the button, its badge and the gold in the service's record. Collect opens the popup
 * and leaves it open, so a test closes it itself or goes on within it. The ad tests follow a
 * reward from the tap to the jewels, and the ways in which none is paid.
 */
#include "engine/ui/Button.h"
#include "foundation/events/EventSystem.h"
#include "lobby/shop/ads/AdMessageBox.h"
#include "lobby/shop/ads/RewardAdManager.h"
#include "services/AppSettings.h"
#include "tests/lobby/shop/ShopTest.h"
#include "ui/badges/Badge.h"

#include <thread>

namespace {

class MembershipTest : public ShopTest {
protected:
    // The button is loaded before the login, so it is there to react when the player's membership
    // becomes known.
    MembershipTest() {
        Load("ui2/battle:FixedChargeButton");
        Step();
        LogIn();
    }

    static void Collect() {
        Press("FixedChargeButton");
        Wait(0.4);
        SavePicture("Membership");
        const auto collect = Get<Engine::Button>("Buttons/Collect");
        // Two clicks without a frame between them must count as one; the gold compared at the end
        // of the daily test would show a second payment.
        collect->Click();
        collect->Click();
        Step();
        EXPECT_FALSE(collect->IsInteractable());
    }
    static void BuyMembership() {
        Tap("Product301/Body/Buy");
        Press("Allow");
        Wait(1.5);
    }
};

TEST_F(MembershipTest, ItPaysOnceADayUntilItsLastOne) {
    EXPECT_FALSE(IsShown("FixedChargeButton"));
    BuyMembership();
    EXPECT_TRUE(Get<UI2::Badge>("FixedChargeButton/Dot")->IsShow);
    // Taken after the purchase, so that the difference at the end holds nothing but the collected
    // gifts.
    const int gold = Record().Wallet.Gold;
    Collect();
    PressBack();
    ExpectAgreement();
    EXPECT_FALSE(Get<UI2::Badge>("FixedChargeButton/Dot")->IsShow);

    // Stops 425.5 minutes before the reset. That is 7 hours and 5.5 minutes, shown as "07:05"; the
    // half minute keeps the label steady while a few frames pass.
    Later(Record().Today.NextResetDaily(Record().Timezone) - Engine::Clock::UtcNow() -
          TimeSpan::FromMinutes(425.5));
    Step();
    EXPECT_EQ(TextOf("FixedChargeButton/Label"), "07:05");

    // On the last day one gift can still be collected, and the button disappears only after that.
    Later(Record().VipEnd - Engine::Clock::UtcNow());
    Step();
    Collect();
    PressBack();
    EXPECT_FALSE(IsShown("FixedChargeButton"));
    // Two visits to Collect, four clicks in all, have paid 400 together.
    EXPECT_EQ(Record().Wallet.Gold, gold + 400);
}

TEST_F(MembershipTest, AnOpenPopupFollowsTheDayAndALostAnswer) {
    BuyMembership();
    Collect();
    // The popup is still open from Collect. When the day changes beneath it, its button has to
    // wake up without being opened anew.
    Later(Record().Today.NextResetDaily(Record().Timezone) - Engine::Clock::UtcNow());
    Step();
    const auto collect = Get<Engine::Button>("Buttons/Collect");
    EXPECT_TRUE(collect->IsInteractable());
    // The first press gets an answer that cannot be read. The second one is sent from the same
    // open popup, and after it the gift must count as taken.
    Service().Fail(Path::ReceiveVipGift, {.Body = "oops"});
    Press("Buttons/Collect");
    Wait(1.1);
    Press("Buttons/Collect");
    Wait(1.1);
    EXPECT_FALSE(collect->IsInteractable());
}

using AdTest = ShopTest;

TEST_F(AdTest, OnlyAnAdThatIsWatchedToItsEndPays) {
    const int jewels = Record().Wallet.Jewel;
    Tap("AdButton");
    // After 4 seconds the ad is not over, so closing it sends no request for a reward; the 5
    // seconds further down are enough for one.
    Wait(4);
    SavePicture("PracticeAd");
    Press("Layout/Close");
    Wait(2);
    EXPECT_THAT(RequestsTo(Path::RewardAds), testing::IsEmpty());
    EXPECT_FALSE(IsShown("AdButton/Wait"));

    Tap("AdButton");
    Wait(5);
    EXPECT_EQ(Record().Wallet.Jewel, jewels + 2);
    EXPECT_FALSE(IsShown("AdButton"));
    ExpectAgreement();

    Later(TimeSpan::FromHours(1));
    // Tells the shop that it is shown again, so that the button is judged by the new time. For the
    // stack, later on, a login does this.
    Events::Send(Events::EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Shop, false));
    EXPECT_TRUE(IsShown("AdButton") && !IsShown("AdButton/Stack"));
    Later(TimeSpan::FromHours(1.5));
    LogIn();
    EXPECT_TRUE(IsShown("AdButton/Stack"));
}

class AdsWithoutFill final : public Ads::IAdsService {
    struct Ad final : Ads::IRewardedAd {
        explicit Ad(Ads::AdReactions reactions) : Reactions(std::move(reactions)) {}
        // Reports the failure from another thread and returns only when the reaction is done, so
        // the result can be checked right after the tap.
        void Load() override { std::thread(Reactions.FailedToLoad, "No fill").join(); }
        bool IsLoaded() const override { return false; }
        void Show() override { FAIL(); }

        Ads::AdReactions Reactions;
    };

    void Start(const std::string&) override {}
    // The caller owns the ad, and the ad keeps the reactions, so they live as long as it does.
    std::unique_ptr<Ads::IRewardedAd> CreateRewardedAd(const std::string&,
                                                       Ads::AdReactions reactions) override {
        return std::make_unique<Ad>(std::move(reactions));
    }
};

TEST_F(AdTest, AFailureOnAnotherThreadIsToldAndTheButtonStays) {
    // Must be in place before the tap, which is what asks for an ad.
    Ads::RewardAdManager::Instance()->UseService(std::make_unique<AdsWithoutFill>());
    Tap("AdButton");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("No advertisement"));
    EXPECT_TRUE(IsShown("AdButton") && !IsShown("AdButton/Wait"));
}

TEST_F(AdTest, ABuildWithoutAdsDoesNothing) {
    // Without an app id the tap must not even show the waiting sign, which nothing would take away
    // again.
    App::AppSettings::Current().AndroidAdsAppId.clear();
    Tap("AdButton");
    EXPECT_FALSE(IsShown("PracticeAdCard") || IsShown("AdButton/Wait"));
}

TEST_F(AdTest, TheBoxOfARewardClosesByTheBackKey) {
    Load<UI2::Lobby::AdMessageBox>("ui2/shop:AdMessageBox")->OnShow(12, 3);
    // The bars around the numbers demand whole labels, so a 3 inside a longer number would not do.
    EXPECT_THAT(TextsOf("AdMessageBox"), testing::AllOf(HasSubstr("|12|"), HasSubstr("|3|")));
    Step();
    SavePicture("AdMessageBox");
    PressBack();
    EXPECT_FALSE(IsShown("AdMessageBox"));
}

}
