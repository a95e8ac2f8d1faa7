#pragma once

#include "foundation/core/SingletonComponent.h"
#include "online/platform/Store.h"

#include <map>

namespace Billing {

// Sells what costs real money. Each receipt goes to the lobby service, which checks it and grants the goods;
// only then is the purchase confirmed to the store, so one that gets lost on the way comes again.
// The shop hears OnShopCashInfo and OnShopCashBuyFailed.
class BillingManager final : public Foundation::SingletonComponent<BillingManager>, private IStoreListener {
public:
    // Starts the store, or tells the prices again when that runs.
    void InitializeProductList();
    bool IsInitialized() const { return _isInitialized; }

    void BuyProduct(int productId);
    // The lobby service has accepted its receipt.
    void ConfirmProduct(int id);

    // The shop's id of a product of the store; 0 when it has none.
    static int GetId(std::string_view storeId);

    // A practice one until the program or a test names another.
    std::unique_ptr<IStore> Store;

protected:
    void Init() override;

private:
    void OnInitialized() override;
    void OnInitializeFailed(const std::string& reason) override;
    void ProcessPurchase(const std::string& receipt) override;
    void OnPurchaseFailed(const StoreProduct& product, const std::string& reason) override;

    const StoreProduct* Find(int id) const;
    void SendPrices() const;

    bool _isInitialized = false;
    std::map<int, std::string> _idPrice;
};

}
