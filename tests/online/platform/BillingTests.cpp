/*
 * Takes purchases through BillingManager with practice stores in place of a real one. A test lists
 * the products, which fills prices from an event, then buys and answers the store's question. The
 * outcome arrives either as a receipt request at the lobby or as a failure event. A restart is
 * played by a second manager with a store of its own, so what it still knows must have been kept
 * outside the first.
 */
#include "engine/Frame.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "tests/online/support/LobbyListener.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

using namespace Billing;
using Events::EventAttributeType;
using testing::ElementsAre;

namespace {

class BillingTest : public ClientTest {
protected:
    BillingTest() {
        LoadGameData();
        // HeardEvents passes on just the two event types named in its declaration. The pointer
        // cast yields null for a price list and so leads to the else branch, where the reference
        // cast would throw on a third type.
        heard.Look = [this](Events::EventParamType* record) {
            if (const auto* failure = dynamic_cast<Events::OnShopCashBuyFailedParam*>(record))
                failures.push_back(failure->ErrorText);
            else
                prices = dynamic_cast<Events::OnShopCashInfoParam&>(*record).IdPriceList;
        };
    }
    // Until the store has answered.
    void ListProducts() {
        billing->InitializeProductList();
        StepUntil([this] { return !prices.empty(); });
    }
    // Needs a filled price list, since begin() of an empty map must not be dereferenced; call
    // ListProducts first.
    int AnyProduct() const { return prices.begin()->first; }
    void Buy(const char* answer) {
        billing->BuyProduct(AnyProduct());
        // The question needs a moment to appear before its button can be pressed.
        Wait(0.5);
        SavePicture("Store");
        Press(answer);
        Wait(1);
    }
    // As the next run does.
    static Engine::Ref<BillingManager> StartAnother() {
        const auto next = Engine::SceneObject::Create("NextRun")->Add<BillingManager>();
        next->Store = std::make_unique<PracticeStore>();
        next->InitializeProductList();
        Wait(1);
        return next;
    }

    LobbyListener lobby;
    const Engine::Ref<BillingManager> billing = BillingManager::Instance();
    HeardEvents<EventAttributeType::OnShopCashInfo, EventAttributeType::OnShopCashBuyFailed> heard;
    std::map<int, std::string> prices;
    std::vector<std::string> failures;
};

TEST_F(BillingTest, AReceiptComesAgainUntilTheServiceHasAcceptedIt) {
    ListProducts();
    Buy("Allow");
    const auto first = lobby.Next();
    EXPECT_EQ(first.Path, "/player/7/shop/cashBuy");
    Buy("Allow");
    // The first receipt is not confirmed yet, so buying the same product again fails instead of
    // charging twice.
    EXPECT_THAT(failures, ElementsAre("ExistingPurchasePending"));

    const auto next = StartAnother();
    EXPECT_EQ(lobby.Next().Body, first.Body);
    // An id that belongs to no product must not disturb the confirmation that follows.
    next->ConfirmProduct(-1);
    next->ConfirmProduct(AnyProduct());
    const CaughtLog log;
    StartAnother();
    EXPECT_FALSE(log.Has("IAP ProcessPurchase"));
}

TEST_F(BillingTest, TheShopHearsOfEveryPurchaseThatDoesNotComeAbout) {
    struct BrokenStore : PracticeStore {
        void InitiatePurchase(const StoreProduct& product) override {
            // exchange returns the old flag: the first purchase goes through to the practice
            // store, later ones throw.
            if (std::exchange(WasAsked, true))
                throw std::runtime_error("gone");
            PracticeStore::InitiatePurchase(product);
        }
        bool WasAsked = false;
    };
    billing->Store = std::make_unique<BrokenStore>();
    billing->BuyProduct(1);
    ListProducts();
    billing->BuyProduct(-1);
    Buy("Cancel");
    billing->BuyProduct(AnyProduct());
    // In order: bought before the list was there (-3), unknown id (-2), cancelled by the player,
    // and the store throwing (-1).
    EXPECT_THAT(failures,
                ElementsAre("Internal Error -3", "Internal Error -2", "UserCancelled", "Internal Error -1"));

    // Emptying prices proves that the list is announced again, and without waiting, as no
    // StepUntil follows.
    const auto told = std::exchange(prices, {});
    billing->InitializeProductList();
    EXPECT_EQ(prices, told);
}

TEST_F(BillingTest, WhatAParentHasNotAgreedToIsDeliveredByNoRestart) {
    ListProducts();
    Buy("Later");
    const CaughtLog log;
    StartAnother();
    EXPECT_FALSE(log.Has("IAP ProcessPurchase"));
    // Once the parent's time to agree has passed, the purchase is processed after all.
    Wait(PracticeStore::ToAskAParent.Value);
    EXPECT_TRUE(log.Has("IAP ProcessPurchase"));
}

TEST_F(BillingTest, AStoreThatDoesNotAnswerIsAskedAgainAtTheNextEntryAndNotHeardAfterARestart) {
    struct SilentStore : PracticeStore {
        // Keeps the listener but does not call it, so the manager goes on waiting for its answer.
        void Start(std::vector<StoreProduct>, IStoreListener& listener) override {
            ++TimesAsked;
            Listener = &listener;
        }
        int TimesAsked = 0;
        IStoreListener* Listener = nullptr;
    };
    auto& store = dynamic_cast<SilentStore&>(*(billing->Store = std::make_unique<SilentStore>()));
    for (const int timesAsked : {1, 2}) {
        billing->InitializeProductList();
        // The second call finds a request under way and must not ask the store again. Init of the
        // web client then stands for the next entry, which allows one more: 1, then 2.
        billing->InitializeProductList();
        EXPECT_EQ(store.TimesAsked, timesAsked);
        Lobby::WebClient::Instance()->Init("", nullptr, nullptr);
    }
    Engine::ForgetLastStart();
    // The late answer reaches a listener from before the restart and must have no effect.
    store.Listener->OnInitialized();
    EXPECT_FALSE(billing->IsInitialized());
}

TEST_F(BillingTest, AStoresIdIsTheShopsBehindThePrefix) {
    // Text that is not wholly a number gives 0, and so does 99999999999, which does not fit into a
    // 32-bit int.
    for (const auto& [text, id] :
         {std::pair("101", 101), {"invalid.flingwild.game.7", 7}, {"7x", 0}, {"", 0}, {"99999999999", 0}})
        EXPECT_EQ(BillingManager::GetId(text), id) << text;
}

}
