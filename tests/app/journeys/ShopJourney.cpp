/*
 * Buys from the shop in several ways and checks that what was bought reaches the player's record
 * once. The plain purchases come first, then a cash purchase that the service refuses and that is
 * paid after a restart, and last the limits, before and after the clock moves on by a day. Each
 * helper that counts cards or jewels notes them before its own presses, so that only its own
 * purchase shows in the difference.
 */
#include "engine/base/Clock.h"
#include "tests/app/journeys/JourneyTest.h"

using Engine::TimeSpan;
namespace Path = RestfulAPI::Lobby;

namespace {

class ShopJourney : public JourneyTest {
protected:
    static void EnterTheShop() {
        GoTo("Shop");
        WaitFor("Product107");
    }
    static void Buy(const std::string& button) {
        Reach(button);
        Tap("BuyMessageBox/Panel/Prices/Price");
    }
    int CopiesOf(int card) { return Record().Cards[card].Count; }

    void BuyTheCardOfTheDay() {
        // Taken before the purchase, as the offer says which card to count and by how much. With 4
        // copies and an offer of 2, the record must say 6.
        const auto offer = Me().ShopInfo->DailyCycleRewards.at(201).at(0);
        const int copies = CopiesOf(offer.CardId);
        Buy("Product201/Buy");
        Tap("ExpeditionRewardPopup/Panel/Buttons/OK");
        EXPECT_EQ(CopiesOf(offer.CardId), copies + offer.Count);
    }

    void ChooseACard() {
        const int copies = CopiesOf(927);
        Buy("Product103/Body/Buy");
        WaitFor("ProductCardSelect");
        Tap(Find("ProductCardSelect/Panel/Offer")->Child(2));
        Tap("Detail/Toggle");
        Tap("ProductCardSelect/Panel/Buttons/OK");
        Tap("ExpeditionRewardPopup/Panel/Buttons/OK");
        EXPECT_EQ(CopiesOf(927), copies + 3);
    }

    void WatchAnAd() {
        const int jewels = Record().Wallet.Jewel;
        Reach("AdButton");
        StepUntil([] { return !IsShown("AdButton"); });
        EXPECT_EQ(Record().Wallet.Jewel, jewels + 2);
    }

    void BecomeAMember() {
        Reach("Product301/Body/Buy");
        Tap("Allow");
        Wait(2.5);
        GoTo("Battle");
        WaitFor("FixedChargeButton");
        Snapshot("Member");
        Tap("FixedChargeButton");
        Tap("FixedChargePopup/Panel/Buttons/Collect");
        EXPECT_TRUE(Record().Today.paidVip);
        PressBack();
        Wait(2.5);
    }

    void HaveAReceiptRefusedAndPaidAfterARestart() {
        const int jewels = Record().Wallet.Jewel;
        lobby->Fail(Path::ShopCashBuy, {.Code = Lobby::LobbyErrors::DbError});
        Reach("Product412/Buy");
        Tap("Allow");
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.LobbyErrors.Shop.Fail.Apply"));
        Confirm();
        EXPECT_EQ(Record().Wallet.Jewel, jewels);

        // The first restart must bring the 900 jewels that were paid for, and the second must not
        // bring them again: 100 stay 100 at the refusal, then are 1000 both times.
        for (int restart = 0; restart < 2; ++restart) {
            ExpectAgreementAcrossARestart();
            EXPECT_EQ(Record().Wallet.Jewel, jewels + 900);
        }
        CloseGreetings();
    }
};

TEST_F(ShopJourney, AllThatIsPaidForArrivesOnceAndLimitsHoldUntilTheNextDay) {
    BeginInTheMorning();
    EnterAsVeteran();
    EnterTheShop();
    Snapshot("Shop");
    BuyTheCardOfTheDay();
    ChooseACard();
    WatchAnAd();
    BecomeAMember();
    EnterTheShop();
    HaveAReceiptRefusedAndPaidAfterARestart();

    EnterTheShop();
    EXPECT_TRUE(IsShown("Product201/SoldOut"));
    EXPECT_FALSE(IsShown("Product103") || IsShown("Product301") || IsShown("AdButton"));
    Engine::Clock::Shift(TimeSpan::FromDays(1));
    // No restart or new visit here: the open page has to notice the new day by itself.
    StepUntil([] { return !IsShown("Product201/SoldOut"); });
    EXPECT_FALSE(IsShown("Product103")); // once a week
    BuyTheCardOfTheDay();

    ExpectAgreementAcrossARestart();
    log.ExpectNoErrorsBut({});
}

}
