#pragma once

#include <string>
#include <vector>

namespace Billing {

// All that the game sells is used up when it is paid for, and can be bought again.
struct StoreProduct {
    std::string Id; // the shop's number
    std::string GooglePlayId;
    std::string AppleAppStoreId;

    // From the store.
    std::string StoreSpecificId;
    bool IsAvailable = false;
    std::string PriceText; // in the player's currency
    std::string CurrencyCode;
};

// Told on the main thread, at once or later. Reasons are the store's own words.
class IStoreListener {
public:
    virtual ~IStoreListener() = default;

    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(const std::string& reason) = 0;
    // The purchase stays pending, and is delivered again at each start, until it is confirmed.
    virtual void ProcessPurchase(const StoreProduct& product, const std::string& receipt) = 0;
    // Neither yes nor no: a parent must agree first, or a bank. It may be delivered days later, or never.
    virtual void OnPurchaseDeferred(const StoreProduct& product) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& product, const std::string& reason) = 0;
};

// The phone's store, which takes real money.
class IStore {
public:
    virtual ~IStore() = default;

    // Once more for other products, or when no answer has come: an earlier start is then answered no more.
    // The listener owns the store, and so outlives it.
    virtual void Start(std::vector<StoreProduct> products, IStoreListener& listener) = 0;
    virtual const std::vector<StoreProduct>& Products() const = 0;
    virtual void InitiatePurchase(const StoreProduct& product) = 0;
    virtual void ConfirmPendingPurchase(const StoreProduct& product) = 0;
};

}
