/*
 * Buys with gold, gems and money, and compares what the page shows with the books of the practice
 * service. Tap opens the box that asks, Confirm pays in it, and Record reads the result; offers
 * for money go through the practice store instead, whose question is answered with Allow, Cancel
 * or Later. Failures are ordered from the service before the purchase they are meant for.
 * ExpectAgreement closes many of the tests.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/shop/products/BuyCountRewardView.h"
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "tests/lobby/shop/ShopTest.h"
#include "ui/UIStaticInfo.h"

using UI2::Lobby::Shop::View::ShopProduct::CellView;

namespace {

class PurchaseTest : public ShopTest {
protected:
    // Holds for every test of this fixture: however a purchase went, the loading sign must be gone
    // at the end. The base is called last, as the check needs the screen.
    void TearDown() override {
        EXPECT_FALSE(IsShown("Shop/Loading"));
        ShopTest::TearDown();
    }

    // Reads the name by way of the card that the list gives to this product today, so the tests
    // name no card themselves and can compare one day with the next.
    static std::string NameOfTheDaysCard(int productId) {
        return UI2::UIStaticInfo::GetCardName(Me().ShopInfo->DailyCycleRewards.at(productId).at(0).CardId)
            .GetValue();
    }
};

TEST_F(PurchaseTest, ALimitedOfferIsBoughtUntilNoneIsLeft) {
    const int gold = Record().Wallet.Gold;
    Tap("Product107/Body/Buy");
    // Leaving the box must cost nothing, so no request may have gone out before the two real
    // purchases, which take 300 gold each.
    PressBack();
    EXPECT_THAT(RequestsTo(Path::ShopBuy), testing::IsEmpty());

    Tap("Product107/Body/Buy");
    Confirm();
    EXPECT_EQ(TextOf("SystemMessage"), "Thank you for your purchase!");
    EXPECT_EQ(TextOf("Product107/Body/Limit"), "1 left");
    Tap("Product107/Body/Buy");
    Confirm();
    EXPECT_FALSE(IsShown("Product107"));
    EXPECT_EQ(Record().Wallet.Gold, gold - 600);
    ExpectAgreement();

    // The day turns 12 hours after the start, so 12.1 hours reach just past it. The wait gives the
    // page time to fetch the new list, in which the limit is whole again.
    Later(TimeSpan::FromHours(12.1));
    Wait(2);
    EXPECT_EQ(TextOf("Product107/Body/Limit"), "2 left");
}

TEST_F(PurchaseTest, EachKindTellsWhatItSellsBeforeItIsBought) {
    for (const auto& [button, goods] : {std::pair<std::string, std::string>("Product103/Body/Buy", "×3|"),
                                        {"Product104/Body/Buy", "×5|"},
                                        {"Product106/Body/Buy", "60|"},
                                        {"Product202/Buy", "×4|"},
                                        {"Product302/Body/Buy", "×1|"},
                                        {"Product303/Body/Buy", "20"},
                                        {"Product422/Buy", "5000|"}}) {
        Tap(button);
        EXPECT_THAT(TextsOf("BuyMessageBox"), HasSubstr(goods)) << button;
        // The name begins with the seven letters of "Product", so the three characters from
        // position 7 are the number: "Product103/Body/Buy" gives ShopConfirm103.
        SavePicture("ShopConfirm" + button.substr(7, 3));
        PressBack();
    }
}

TEST_F(PurchaseTest, ACardThatNeedsNoMoreCopiesIsNotSoldWithoutAWord) {
    const int card = Me().ShopInfo->DailyCycleRewards.at(203).at(0).CardId;
    // At its highest level the card has no use for further copies, so the single copy on offer is
    // surplus and the box must say what is paid for it.
    EditRecord([&](Ledger& books) {
        books.Me.Cards[card] = {.Id = card, .Level = books.Data.LevelUpInfoGetMaxLevel(card)};
    });
    Tap("Product203/Buy");
    EXPECT_THAT(TextsOf("BuyMessageBox"), HasSubstr("1 of 1 copies are surplus: 400 gold for them"));
}

TEST_F(PurchaseTest, WhoIsShortOfGoldIsLedToIt) {
    // One gold less than the price of 300, the nearest amount that is still too little.
    EditRecord([](Ledger& books) { books.Me.Wallet.Gold = 299; });
    Tap("Product107/Body/Buy");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("Not enough gold"));
    Press("MessageBox/Panel/Buttons/Element");
    Wait(0.8);
    Press("Product421/Buy");
    Wait(0.4);
    Confirm();
    // The 299 are untouched by the failed attempt, and the gold bought with gems adds 1000.
    EXPECT_EQ(Record().Wallet.Gold, 1299);
}

TEST_F(PurchaseTest, ThePriceIsCheckedAgainOnConfirming) {
    Tap("Product421/Buy");
    StayApart(); // the service knows nothing of this poverty
    // The gems are taken away after the box has opened, so the check made on opening has already
    // passed and only the one on confirming can stop the purchase.
    Me().NumericPlayerInfo()->Jewel = 49;
    Confirm();
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("Not enough gems"));
    EXPECT_THAT(RequestsTo(Path::ShopBuy), testing::IsEmpty());
}

TEST_F(PurchaseTest, APurchaseWhoseAnswerIsLostIsNotMadeAgainAndShowsAfterANewEntry) {
    const auto before = Record().Wallet;
    // The service books the purchase but its answer does not arrive. The page can't know which of
    // the two happened, so it must not send the purchase again; 300 gold less after the new entry,
    // not 600, shows that it was made once.
    Service().Fail(Path::ShopBuy, {.IsUnanswered = true});
    Tap("Product107/Body/Buy");
    Confirm();
    Wait(3);
    EXPECT_TRUE(MustEnterAnew());
    OpenTab(SceneName::Shop);
    EXPECT_EQ(Record().Wallet.Gold, before.Gold - 300);
    EXPECT_EQ(TextOf("Product107/Body/Limit"), "1 left");
    ExpectAgreement();
}

TEST_F(PurchaseTest, TheCardOfTheDaySellsOutAndMidnightBringsAnother) {
    const std::string todays = NameOfTheDaysCard(201);
    EXPECT_EQ(TextOf("Product201/Name"), todays);
    Tap("Product201/Buy");
    Confirm();
    EXPECT_TRUE(IsShown("Product201/SoldOut"));
    // Click is called on the button itself, so that it is the sold-out offer that has to refuse,
    // whatever lies over it on the screen.
    Get<Engine::Button>("Product201/Buy")->Click();
    EXPECT_FALSE(IsShown("BuyMessageBox"));
    SavePicture("ShopCardSoldOut");

    // This box is left open across the change of day. It must close by itself, or it would sell a
    // card that is no longer on offer.
    Tap("Product202/Buy");
    Later(TimeSpan::FromHours(12.1));
    Wait(2);
    EXPECT_FALSE(IsShown("BuyMessageBox"));
    EXPECT_NE(NameOfTheDaysCard(201), todays);
    EXPECT_EQ(TextOf("Product201/Name"), NameOfTheDaysCard(201));
    // The day turned 12 hours after the start and 12.1 hours have passed, so about 23:54 remain.
    EXPECT_THAT(TextOf("DailyCycleTitle/Timer"), testing::StartsWith("23:5"));
    Tap("Product201/Buy");
    Confirm();
    // One purchase on each side of the change of day: the record goes on counting, though the
    // offer can be bought again.
    EXPECT_EQ(Record().TimesBought[201], 2);
    ExpectAgreement();
}

TEST_F(PurchaseTest, TheStoreAsksForMoneyAndTheFirstBuyCountsDouble) {
    const int jewels = Record().Wallet.Jewel;
    EXPECT_EQ(TextOf("Product411/Buy"), "$1.00");
    Tap("Product411/Buy");
    EXPECT_TRUE(IsShown("Shop/Loading"));
    Press("Cancel");
    Wait(0.5);
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("The purchase was not made."));
    PressBack();

    // The numbers are totals since the start. The first purchase brings 80 doubled, 160, and the
    // second the plain 80, which makes 240; the sticker may be seen before the first one only.
    for (const int gained : {160, 240}) {
        EXPECT_EQ(IsShown("Product411/Stickers/FirstBuy"), gained == 160);
        Tap("Product411/Buy");
        Press("Allow");
        Wait(2);
        EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + gained);
    }
}

TEST_F(PurchaseTest, AParentMayTakeTheirTimeAndTheShopGoesOnMeanwhile) {
    const int jewels = Me().NumericPlayerInfo()->Jewel;
    Tap("Product411/Buy");
    SavePicture("ShopStoreAsks");
    Press("Later");
    Wait(1);
    EXPECT_FALSE(IsShown("Shop/Loading"));
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("waiting for approval"));
    SavePicture("ShopPurchaseDeferred");
    PressBack();
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels);
    // The approval comes by itself some seconds after Later. Nothing may be credited until then,
    // and the player has to do nothing for it.
    Wait(16);
    EXPECT_EQ(Me().NumericPlayerInfo()->Jewel, jewels + 160);
    ExpectAgreement();
}

TEST_F(PurchaseTest, AReceiptThatTheServiceRefusesIsToldOnceAndPaidAtALaterEntry) {
    const int jewels = Record().Wallet.Jewel;
    // Two refusals are ordered. The first meets the purchase and is told; the second meets the
    // first new entry, which gains 0 and stays silent. The next entry pays 160, and the one after
    // it must not pay again.
    Service().Fail(Path::ShopCashBuy, {.Code = Lobby::LobbyErrors::DbError}, 2);
    Tap("Product411/Buy");
    Press("Allow");
    Wait(1);
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("could not be completed"));
    PressBack();
    for (const int gained : {0, 160, 160}) {
        OpenTab(SceneName::Shop);
        Wait(2);
        EXPECT_FALSE(IsShown("MessageBox"));
        EXPECT_EQ(Record().Wallet.Jewel, jewels + gained);
    }
    ExpectAgreement();
}

TEST_F(PurchaseTest, WhoHasCancelledAPurchaseStillHearsOfTheNext) {
    // Back closes the box that each of these answers leaves behind, so that a later check for a
    // box can't be met by an old one.
    const auto buy = [](const char* answer) {
        Tap("Product411/Buy");
        Press(answer);
        Wait(1);
        PressBack();
    };
    buy("Cancel");
    Service().Fail(Path::ShopBuy, {.Code = Lobby::LobbyErrors::DbError});
    Tap("Product107/Body/Buy");
    Confirm();
    PressBack();

    // This refusal waits for the receipt of the deferred purchase, which is sent once the approval
    // is there. The earlier cancelling and the refused purchase with gold must not have silenced
    // its message.
    Service().Fail(Path::ShopCashBuy, {.Code = Lobby::LobbyErrors::DbError});
    buy("Later");
    EXPECT_FALSE(IsShown("MessageBox"));
    Wait(16);
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("could not be completed"));
    PressBack();
}

TEST_F(PurchaseTest, AStoreThatRefusesAtOnceLeavesTheShopUsable) {
    // With the answer set beforehand the store refuses without asking, possibly before the call
    // that began the purchase has returned. The check in TearDown then tells whether a loading
    // sign was left standing.
    dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
        PracticeQuestion::Answer::No;
    Tap("Product411/Buy");
    EXPECT_TRUE(IsShown("MessageBox"));
}

// A store that fails while it is being started, within the call to Start itself, so the listener
// hears of it before Start returns.
class ClosedStore final : public Billing::PracticeStore {
    void Start(std::vector<Billing::StoreProduct>, Billing::IStoreListener& listener) override {
        listener.OnInitializeFailed("No account");
    }
};

TEST_F(PurchaseTest, WithoutAStoreGoldAndJewelsStillBuy) {
    // The fixture has already opened the shop with a working store. Both sides are restarted, and
    // the closed store has to be in place before the shop is opened again.
    RestartBoth();
    Billing::BillingManager::Instance()->Store = std::make_unique<ClosedStore>();
    OpenTab(SceneName::Shop);
    Tap("Product107/Body/Buy");
    Confirm();
    EXPECT_EQ(TextOf("Product107/Body/Limit"), "1 left");
    Tap("Product411/Buy");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("The purchase was not made."));
}

TEST_F(PurchaseTest, APackageShowsAndThenUnlocksTheNext) {
    Tap("Product101/Body/Stickers/Next");
    EXPECT_THAT(TextsOf("NextPackagePopup"),
                testing::AllOf(HasSubstr("Traveller's Trunk"), HasSubstr("|6000|")));
    SavePicture("ShopNextPackage");
    Press("Buttons/Ok");
    EXPECT_FALSE(IsShown("NextPackagePopup"));

    Tap("Product101/Body/Buy");
    Press("Allow");
    Wait(2);
    // The second package takes the place of the first once that is bought, and has no sticker for
    // a next one.
    EXPECT_FALSE(IsShown("Product101"));
    EXPECT_EQ(TextOf("Product102/Body/Buy"), "$5.00");
    EXPECT_FALSE(IsShown("Product102/Body/Stickers/Next"));
}

TEST_F(PurchaseTest, ACubeIsBoughtFromItsDetails) {
    const int jewels = Record().Wallet.Jewel;
    Tap("Product402/Buy");
    Wait(1.2);
    EXPECT_EQ(TextOf("Stage/Name"), "Dawn Red Cube");
    SavePicture("ShopCube");
    Press("Buttons/Purchase");
    Wait(0.2);
    EXPECT_EQ(Record().Wallet.Jewel, jewels - 190);
    EXPECT_FALSE(IsShown("CubeBuyPopup"));
}

TEST_F(PurchaseTest, BuyingOftenFillsAGaugeWhoseRewardsAreClaimedOnce) {
    // Seven purchases are written into both places that count them. They fill the second gauge,
    // bring the third to 0.4 and leave its reward out of reach.
    EditRecord([](Ledger& books) {
        books.Me.TimesBought[303] = 7;
        books.Me.Purchases[303] = {303, 7, books.Now};
    });
    const auto stateOf = [](const char* cell) { return Get<CellView>(cell)->CurrentState(); };
    EXPECT_EQ(Get<Engine::Picture>("Cell2/Gauge/Filling")->FillAmount(), 1);
    EXPECT_FLOAT_EQ(Get<Engine::Picture>("Cell3/Gauge/Filling")->FillAmount(), 0.4f);
    EXPECT_FALSE(IsShown("Cell4"));

    Tap("Cell3/Reward");
    Tap("Cell1/Reward");
    Wait(1);
    Tap("Cell1/Reward");
    // Three taps make one request: the third cell is not full yet, and the second tap on the first
    // cell finds its reward claimed.
    EXPECT_EQ(RequestsTo(Path::RewardBuyCount).size(), 1u);
    EXPECT_EQ(stateOf("Cell1"), CellView::State::Claimed);
    SavePicture("ShopBuyCount");
    ExpectAgreement();

    // An error of the database leaves the reward to be claimed again, while AlreadyHave means that
    // the service has paid before, so the cell counts as claimed. The order matters, as the second
    // case needs a cell that can still be claimed.
    for (const auto& [code, state] : {std::pair(Lobby::LobbyErrors::DbError, CellView::State::CanClaim),
                                      {Lobby::LobbyErrors::AlreadyHave, CellView::State::Claimed}}) {
        Service().Fail(Path::RewardBuyCount, {.Code = code});
        Tap("Cell2/Reward");
        Wait(1);
        EXPECT_EQ(stateOf("Cell2"), state);
    }
}

TEST_F(PurchaseTest, TheChancesOfALuckyCubeComeRoundEveryThreeSeconds) {
    // An eighth is 12.5 percent, which must be rounded to 13 and not cut to 12.
    Tables().ExtraOrbInfo()[1]->CardList[1].Probability = 0.125;
    std::string shown;
    // Four turns over three cards, so the last one shows the first card again. Each wait is a
    // little over three seconds, to land just behind the change.
    for (int turn = 0; turn < 4; ++turn, Wait(3.02))
        shown += TextOf("Chance/Percent") + (IsShown("Featured/Skill") ? " skill " : " monster ");
    EXPECT_EQ(shown, "5% monster 13% monster 20% skill 5% monster ");
}

}
