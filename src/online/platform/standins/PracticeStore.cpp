#include "online/platform/standins/PracticeStore.h"

#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "online/platform/standins/StandInFile.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <random>

DESCRIBE_RECORD(Billing::PracticeReceipt, (), (TransactionId, ProductId))
DESCRIBE_RECORD(Billing::PracticeStore::Memory, (), (Pending))

namespace Billing {

using Common::LocaleType;

namespace {

constexpr const char* fileName = "PracticeStore";

auto InfoOf(const StoreProduct& product) {
    return Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos()[std::stoi(product.Id)];
}

}

void PracticeStore::Start(std::vector<StoreProduct> products, IStoreListener& listener) {
    _products = std::move(products);
    _listener = &listener;
    _memory = StandInFile::Load<Memory>(fileName);
    for (StoreProduct& product : _products) {
        product.StoreSpecificId = product.GooglePlayId;
        product.IsAvailable = true;
        product.PriceText = Foundation::FormatText("${0:N2}", InfoOf(product)->CashPrice);
        product.CurrencyCode = "USD";
    }
    listener.OnInitialized();
    for (const PracticeReceipt& receipt : std::vector(_memory.Pending))
        listener.ProcessPurchase(Common::Utility::ToJson(receipt));
}

void PracticeStore::InitiatePurchase(const StoreProduct& product) {
    const PracticeQuestion question{LocaleType("Practice.Store.Title").GetValue(),
                                    Foundation::FormatText(LocaleType("Practice.Store.Question").GetValue(),
                                                           InfoOf(product)->Name.GetValue(),
                                                           product.PriceText),
                                    LocaleType("Practice.Store.Buy").GetValue()};
    question.Put(Answer, [self = Engine::Ref<PracticeStore>(this), product](bool yes) {
        if (self && yes)
            self->Sell(product);
        else if (self)
            self->_listener->OnPurchaseFailed(product, "UserCancelled");
    });
}

void PracticeStore::Sell(const StoreProduct& product) {
    const int id = InfoOf(product)->Id;
    if (std::ranges::find(_memory.Pending, id, &PracticeReceipt::ProductId) != _memory.Pending.end()) {
        _listener->OnPurchaseFailed(product, "ExistingPurchasePending");
        return;
    }
    // Not the game's random numbers: a test that seeds them would get the same receipt twice.
    std::random_device random;
    const PracticeReceipt receipt{fmt::format("{:08x}{:08x}", random(), random()), id};
    _memory.Pending.push_back(receipt);
    StandInFile::Save(fileName, _memory);
    _listener->ProcessPurchase(Common::Utility::ToJson(receipt));
}

void PracticeStore::ConfirmPendingPurchase(const StoreProduct& product) {
    std::erase_if(_memory.Pending, [id = InfoOf(product)->Id](const PracticeReceipt& receipt) {
        return receipt.ProductId == id;
    });
    StandInFile::Save(fileName, _memory);
}

}
