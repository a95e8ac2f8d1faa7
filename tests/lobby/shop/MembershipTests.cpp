/*
 * Buys a membership in the shop and follows it to its end: the button it brings, the dot on it,
 * the gold of each day and the answer to an unreadable reply. The button is loaded before the
 * login, and each test has to buy first, since nothing is shown without a membership. Later moves
 * the time by a distance worked out from the service's record.
 */
#include "engine/ui/Button.h"
#include "tests/lobby/shop/ShopTest.h"
#include "ui/badges/Badge.h"

namespace {

class MembershipTest : public ShopTest {
protected:
    MembershipTest() {
        Load("ui2/battle:FixedChargeButton");
        Step();
        LogIn();
    }

    static void Collect() {
        Press("FixedChargeButton");
        Wait(0.4);
        SavePicture("Membership");
        // Both clicks go to the same button with no step between them, and only one may pay: two
        // rounds of Collect bring 400 gold in all.
        const auto collect = Get<Engine::Button>("Buttons/Collect");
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
    const int gold = Record().Wallet.Gold;
    Collect();
    PressBack();
    ExpectAgreement();
    EXPECT_FALSE(Get<UI2::Badge>("FixedChargeButton/Dot")->IsShow);

    // Stops 425.5 minutes before the reset, which is 7 hours and 5.5 minutes. The half minute
    // keeps the label at 07:05 while a step passes.
    Later(Record().Today.NextResetDaily(Record().Timezone) - Engine::Clock::UtcNow() -
          TimeSpan::FromMinutes(425.5));
    Step();
    EXPECT_EQ(TextOf("FixedChargeButton/Label"), "07:05");

    StayApart(); // a season ends meanwhile, and the frame of the lobby, which would ask, is not there
    Later(Record().VipEnd - Engine::Clock::UtcNow());
    Step();
    Collect();
    PressBack();
    EXPECT_FALSE(IsShown("FixedChargeButton"));
    EXPECT_EQ(Record().Wallet.Gold, gold + 400);
}

TEST_F(MembershipTest, AnOpenPopupFollowsTheDayAndAnUnreadableAnswerEntersAnew) {
    BuyMembership();
    Collect();
    Later(Record().Today.NextResetDaily(Record().Timezone) - Engine::Clock::UtcNow());
    Step();
    const auto collect = Get<Engine::Button>("Buttons/Collect");
    EXPECT_TRUE(collect->IsInteractable());
    Service().Fail(Path::ReceiveVipGift, {.Body = "oops"});
    Press("Buttons/Collect");
    Wait(1.1);
    EXPECT_TRUE(MustEnterAnew());
}

}
