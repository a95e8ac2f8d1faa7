#pragma once

#include "engine/base/Signal.h"
#include "foundation/core/SingletonComponent.h"
#include "online/platform/Store.h"

#include <map>
#include <optional>

namespace Billing {

// Sells what costs real money. Each receipt goes to the lobby service, which checks it and grants the goods;
// only then is the purchase confirmed to the store. A receipt of which nothing was heard goes out again, and
// one that was refused at each entry into the lobby, since the service knows those that it has taken. The
// shop hears OnShopCashInfo and OnShopCashBuyFailed.
class BillingManager final : public Foundation::SingletonComponent<BillingManager>, private IStoreListener {
public:
    // With each shop list. Starts the store, or tells the prices again when that runs. After a restart in
    // place it is started anew, as the tables may have other products.
    void InitializeProductList();
    bool IsInitialized() const { return _listing == Listing::Ready; }

    void BuyProduct(int productId);
    // They wait for this visit's shop list. The store tells of those of earlier runs once it has started.
    bool MayHaveReceipts() const;
    // The lobby service has accepted its receipt.
    void ConfirmProduct(int id);
    // It has refused one. True if the player has not been told of that yet; from now on they have.
    bool TakeRefusalNews();

    // The shop's id of a product of the store; 0 when it has none.
    static int GetId(std::string_view storeId);

    // The store has said "later" to a purchase.
    Engine::Signal<> PurchaseDeferred;

    // A practice one until the program or a test names another.
    std::unique_ptr<IStore> Store;

protected:
    void Init() override;

private:
    void OnInitialized() override;
    void OnInitializeFailed(const std::string& reason) override;
    void ProcessPurchase(const StoreProduct& product, const std::string& receipt) override;
    void OnPurchaseDeferred(const StoreProduct& product) override;
    void OnPurchaseFailed(const StoreProduct& product, const std::string& reason) override;

    const StoreProduct* Find(int id) const;
    void SendPrices() const;
    void SendReceipts();

    enum class Listing { Unknown, Asked, Ready };
    Listing _listing = Listing::Unknown;
    std::map<int, std::string> _idPrice;

    struct Purchase {
        StoreProduct Product;
        std::string Receipt;
        std::optional<int> SentInVisit;
        bool IsRefusalTold = false;
    };
    std::vector<Purchase> _unconfirmed;
    std::optional<int> _listedVisit; // the last whose shop list has come
};

}
