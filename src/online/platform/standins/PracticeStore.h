#pragma once

#include "engine/base/Ref.h"
#include "online/platform/Store.h"
#include "online/platform/standins/PracticeQuestion.h"

namespace Billing {

// A receipt is this record as JSON. Nothing signs it, so only the practice lobby service takes it.
struct PracticeReceipt {
    std::string TransactionId;
    int ProductId = 0;
};

// For devices without a store: it asks, and takes no money. Pending purchases survive in a file.
class PracticeStore : public Engine::Object, public IStore {
public:
    struct Memory {
        std::vector<PracticeReceipt> Pending;
    };

    void Start(std::vector<StoreProduct> products, IStoreListener& listener) override;
    const std::vector<StoreProduct>& Products() const override { return _products; }
    void InitiatePurchase(const StoreProduct& product) override;
    void ConfirmPendingPurchase(const StoreProduct& product) override;

    PracticeQuestion::Answer Answer = PracticeQuestion::Answer::Ask;

private:
    void Sell(const StoreProduct& product);

    std::vector<StoreProduct> _products;
    IStoreListener* _listener = nullptr;
    Memory _memory;
};

}
