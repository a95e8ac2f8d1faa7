/*
 * Plays a store that takes no money. Start must come first, as it sets the listener that the rest
 * reports to; after a short wait Open loads the file and hands out again what is still pending. A
 * purchase goes from the question to Sell, which stores a receipt and delivers it, or leaves it in
 * AskedFor until AskAParent moves it to Pending. A receipt stays in Pending until
 * ConfirmPendingPurchase, so an unconfirmed one is delivered again at the next start.
 */
#include "online/platform/standins/PracticeStore.h"

#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "foundation/util/FormatText.h"
#include "online/platform/standins/StandInFile.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <random>

DESCRIBE_RECORD(Billing::PracticeReceipt, (), (TransactionId, ProductId))
DESCRIBE_RECORD(Billing::PracticeStore::Memory, (), (Pending, AskedFor))

namespace Billing {

using Common::LocaleType;

namespace {

constexpr const char* fileName = "PracticeStore";

// The product's Id has to be a number, as std::stoi throws otherwise.
auto InfoOf(const StoreProduct& product) {
    return Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos()[std::stoi(product.Id)];
}

}

void PracticeStore::Start(std::vector<StoreProduct> products, IStoreListener& listener) {
    // Only the address is kept, so the listener has to outlive the routines that report to it.
    _listener = &listener;
    // A second start during the first one's wait replaces it, so the listener is not initialized
    // twice. Routines that wait for a parent run on.
    Engine::Routines::Stop(_opening);
    _opening = Engine::Routines::Start(Open(std::move(products)), this);
}

Engine::Routine PracticeStore::Open(std::vector<StoreProduct> products) {
    co_yield ToAnswer;
    _products = std::move(products);
    _memory = StandInFile::Load<Memory>(fileName);
    for (StoreProduct& product : _products) {
        product.StoreSpecificId = product.GooglePlayId;
        product.IsAvailable = true;
        product.PriceText = Foundation::FormatText("${0:N2}", InfoOf(product)->CashPrice);
        product.CurrencyCode = "USD";
    }
    _listener->OnInitialized();
    // Loops over a copy, because the listener may confirm within ProcessPurchase, and that erases
    // from the list itself. The loop below needs none: AskAParent waits before it changes
    // anything.
    for (const PracticeReceipt& receipt : std::vector(_memory.Pending))
        Deliver(receipt);
    for (const PracticeReceipt& receipt : _memory.AskedFor)
        Engine::Routines::Start(AskAParent(receipt), this);
}

void PracticeStore::InitiatePurchase(const StoreProduct& product) {
    const PracticeQuestion question{
        .Title = LocaleType("Practice.Store.Title").GetValue(),
        .Message = Foundation::FormatText(LocaleType("Practice.Store.Question").GetValue(),
                                          InfoOf(product)->Name.GetValue(), product.PriceText),
        .YesText = LocaleType("Practice.Store.Buy").GetValue(),
        .LaterText = LocaleType("Practice.Store.AskAParent").GetValue()};
    // The player may answer after the store is gone, hence the test of self; the product is copied
    // for the same reason.
    question.Put(Answer, [self = Engine::Ref<PracticeStore>(this), product](PracticeQuestion::Answer answer) {
        if (self)
            Engine::Routines::Start(self->Sell(product, answer), self);
    });
}

// A no is reported at once and leaves no trace. Any other answer first waits as a store would.
Engine::Routine PracticeStore::Sell(StoreProduct product, PracticeQuestion::Answer answer) {
    if (answer == PracticeQuestion::Answer::No) {
        _listener->OnPurchaseFailed(product, "UserCancelled");
        co_return;
    }
    co_yield ToAnswer;
    const int id = std::stoi(product.Id);
    // Checked after the wait and with no further wait before the receipt is added, so two sales of
    // one product that overlap cannot both pass.
    if (std::ranges::count(_memory.Pending, id, &PracticeReceipt::ProductId) > 0 ||
        std::ranges::count(_memory.AskedFor, id, &PracticeReceipt::ProductId) > 0) {
        _listener->OnPurchaseFailed(product, "ExistingPurchasePending");
        co_return;
    }
    // Not the game's random numbers: a test that seeds them would get the same receipt twice.
    std::random_device random;
    // Two random numbers, each padded to eight hex digits, make an id of sixteen; 255 would give
    // "000000ff".
    const PracticeReceipt receipt{fmt::format("{:08x}{:08x}", random(), random()), id};
    const bool isDeferred = answer == PracticeQuestion::Answer::Later;
    (isDeferred ? _memory.AskedFor : _memory.Pending).push_back(receipt);
    // Saved before the game hears of it: if the run ends before the game confirms, the receipt is
    // still in the file.
    StandInFile::Save(fileName, _memory);
    if (isDeferred) {
        Engine::Routines::Start(AskAParent(receipt), this);
        _listener->OnPurchaseDeferred(product);
    } else {
        Deliver(receipt);
    }
}

// Who says yes.
Engine::Routine PracticeStore::AskAParent(PracticeReceipt receipt) {
    co_yield ToAskAParent;
    if (std::erase_if(_memory.AskedFor, [&](const PracticeReceipt& asked) {
            return asked.TransactionId == receipt.TransactionId;
        }) == 0)
        co_return; // asked twice, as the store was started again meanwhile
    // Both lists change before the one save, so the file does not lose the receipt between them.
    _memory.Pending.push_back(receipt);
    StandInFile::Save(fileName, _memory);
    Deliver(receipt);
}

// Also of a product that is no longer sold.
void PracticeStore::Deliver(const PracticeReceipt& receipt) {
    // Only Id is filled in, so the listener cannot count on a price or a name here.
    _listener->ProcessPurchase({.Id = std::to_string(receipt.ProductId)}, Common::Utility::ToJson(receipt));
}

void PracticeStore::ConfirmPendingPurchase(const StoreProduct& product) {
    // Removes by product and not by transaction, which fits as Sell lets no second receipt of a
    // product in. Receipts that wait for a parent stay.
    std::erase_if(_memory.Pending, [id = std::stoi(product.Id)](const PracticeReceipt& receipt) {
        return receipt.ProductId == id;
    });
    StandInFile::Save(fileName, _memory);
}

}
