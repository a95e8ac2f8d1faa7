#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"
#include "online/platform/Store.h"
#include "online/platform/standins/PracticeQuestion.h"

namespace Billing {

// A receipt is this record as JSON. Nothing signs it, so only the practice lobby service takes it.
struct PracticeReceipt {
    std::string TransactionId;
    int ProductId = 0;
};

// For devices without a store: it asks, and takes no money. Like a real one it lets the game wait, and a
// parent who is asked takes much longer. Pending purchases survive in a file.
class PracticeStore : public Engine::Object, public IStore {
public:
    static constexpr Engine::RealSeconds ToAnswer{0.6f};
    static constexpr Engine::RealSeconds ToAskAParent{15};

    struct Memory {
        std::vector<PracticeReceipt> Pending;
        std::vector<PracticeReceipt> AskedFor; // of a parent
    };

    void Start(std::vector<StoreProduct> products, IStoreListener& listener) override;
    const std::vector<StoreProduct>& Products() const override { return _products; }
    void InitiatePurchase(const StoreProduct& product) override;
    void ConfirmPendingPurchase(const StoreProduct& product) override;

    PracticeQuestion::Answer Answer = PracticeQuestion::Answer::Ask;

private:
    Engine::Routine Open(std::vector<StoreProduct> products);
    Engine::Routine Sell(StoreProduct product, PracticeQuestion::Answer answer);
    Engine::Routine AskAParent(PracticeReceipt receipt);
    void Deliver(const PracticeReceipt& receipt);

    std::vector<StoreProduct> _products;
    IStoreListener* _listener = nullptr;
    Engine::RoutineHandle _opening;
    Memory _memory;
};

}
