/*
 * Keeps one app running while the content and its prices change underneath it and while the answer
 * to a purchase is held back. The older content must be installed first, so that the restart in
 * place has something new to fetch: the same product goes from 1500 jewels to ten dollars. It is
 * then bought twice, and the service's record must count each order once.
 */
#include "tests/app/journeys/JourneyTest.h"

using App::IGameManager;

namespace {

// One process that is never ended, as a phone keeps it.
class DaysJourney : public JourneyTest {
protected:
    // The key of the product in TimesBought; the button's name below holds the same number, so the
    // two change together.
    static constexpr int offer = 413;
    static constexpr const char* buyButton = "Product413/Buy";

    // The build before that was sold for money.
    static ContentHost::Bundles OlderContent() {
        ContentHost::Bundles content = BuiltContent();
        Patch(content, "static_data/common", "Shop/ProductInfo.json",
              R"("CashPrice": 10, "JewelAmount": 1000)", R"("JewelPrice": 1500, "JewelAmount": 1000)");
        return content;
    }

    void InstallDuringARelease() {
        ServeTheGame();
        lobby->Edit(
            [](Practice::Service::World& world) { world.Newcomers = Practice::Service::Profile::Veteran; });
        StartBoth();
        // Published only after the app has started, so that the start is interrupted by a release
        // and asks for a retry.
        host.Publish(OlderContent());
        WaitFor("Question");
        EXPECT_THAT(TextsOf("Question"), Says("UI.MessageBox.Retry"));
        AgreeToDownload();
        WaitForTheLobby();
        CloseGreetings();
    }

    void StartAnewInPlaceWithTheNewOffer() {
        GoTo("Shop");
        EXPECT_EQ(TextOf(buyButton), "1500");
        host.Publish(BuiltContent());
        IGameManager::Instance()->Restart();
        WaitForTheNextGame();
        CloseGreetings();
    }

    // The answer to the receipt is lost, and the player goes on into a battle.
    void BuyAndGoIntoABattle() {
        GoTo("Shop");
        EXPECT_EQ(TextOf(buyButton), "$10.00");
        Reach(buyButton);
        Snapshot("DaysOffer");
        // Set before the purchase is allowed. The service books the order while its answer is held
        // back, so the record can show it before the app knows.
        lobby->Fail(RestfulAPI::Lobby::ShopCashBuy, {.Delay = 60});
        Press("Allow");
        StepUntil([&] { return Record().TimesBought[offer] == 1; });
        // Press and not Tap from here on: Tap waits until no web request is open and would sit out
        // the delayed answer.
        Press("BottomMenu/Buttons/BattleTab");
        Wait(1);
        Press("PvPButton");
        LetTheOpponentGiveUp();
        WaitFor("Panel/Buttons/OK");
        Wait(4);
        Press("Panel/Buttons/OK");
        WaitForTheLobby();
        CloseGreetings();
    }
};

TEST_F(DaysJourney, WhatIsPublishedAndPaidForReachesAnAppThatNeverEnds) {
    BeginInTheMorning();
    InstallDuringARelease();
    WinAMatch();
    CloseGreetings();
    StartAnewInPlaceWithTheNewOffer();
    BuyAndGoIntoABattle();
    Wait(3);
    EXPECT_EQ(Record().TimesBought[offer], 1);
    EXPECT_EQ(TextOf("Row/Jewel"), std::to_string(Record().Wallet.Jewel));

    // The store takes another order only because the first has been confirmed.
    GoTo("Shop");
    Reach(buyButton);
    Press("Allow");
    StepUntil([&] { return Record().TimesBought[offer] == 2; });
    ExpectAgreementAcrossARestart();
}

}
