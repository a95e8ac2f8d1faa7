#include "online/platform/BillingManager.h"

#include "engine/Frame.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "services/AppSettings.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/ShopListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>
#include <charconv>

namespace Billing {

using Events::EventAttributeType;

namespace {

std::vector<StoreProduct> CashProducts() {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const std::string& prefix = App::AppSettings::Current().StoreProductPrefix;
    std::vector<StoreProduct> products;
    for (const auto& offer : tables.ShopListInfos().GetList()) {
        const auto info = tables.ShopProductInfos()[offer->ProductId];
        const std::string id = std::to_string(offer->ProductId);
        if (info == nullptr || info->PaymentType() != Common::Types::PaymentType::Cash ||
            std::ranges::find(products, id, &StoreProduct::Id) != products.end())
            continue;
        Debug::Log("IAP Adding Product :" + id);
        products.push_back({.Id = id, .GooglePlayId = prefix + id, .AppleAppStoreId = prefix + id});
    }
    return products;
}

void Fail(const std::string& line, const std::string& errorText) {
    using Failure = Events::OnShopCashBuyFailedParam;
    Debug::Log(line);
    Events::Send(EventAttributeType::OnShopCashBuyFailed,
                 Failure(Failure::ResultType::BeforePurchase, errorText));
}

}

void BillingManager::Init() {
    Store = std::make_unique<PracticeStore>();
}

void BillingManager::InitializeProductList() {
    const int visit = Lobby::WebClient::Instance()->Visit();
    const bool isFirstOfVisit = std::exchange(_listedVisit, visit) != visit;
    SendReceipts();
    if (IsInitialized()) {
        Debug::Log("IAP already Initialized");
        return SendPrices();
    }
    if (_listing == Listing::Asked && !isFirstOfVisit) // a store takes its time, but some never answer
        return;
    Debug::Log("IAP InitilizePurchasing");
    _listing = Listing::Asked;
    Engine::AtNextStart([] {
        if (IsInit())
            Instance()->_listing = Listing::Unknown;
    });
    Store->Start(CashProducts(), *this);
}

void BillingManager::OnInitialized() {
    if (_listing != Listing::Asked) // but before a restart, after which the products may be others
        return;
    Debug::Log("IAP OnInitialized : PASS");
    _listing = Listing::Ready;
    _idPrice.clear();
    for (const StoreProduct& product : Store->Products()) {
        const int id = GetId(product.Id);
        const bool isTaken = id != 0 && product.IsAvailable && _idPrice.emplace(id, product.PriceText).second;
        Debug::LogFormat("[IAP Product]{} Id : {}, {} {}", isTaken ? "" : "[Error]", id, product.CurrencyCode,
                         product.PriceText);
    }
    SendPrices();
}

void BillingManager::OnInitializeFailed(const std::string& reason) {
    Debug::Log("IAP OnInitializeFailed InitializationFailureReason:" + reason);
    _listing = Listing::Unknown;
}

void BillingManager::BuyProduct(int productId) {
    if (!IsInitialized()) {
        Fail("IAP BuyProductID FAIL. Not initialized.", "Internal Error -3");
        return;
    }
    const StoreProduct* product = Find(productId);
    if (product == nullptr || !product->IsAvailable) {
        Fail("IAP BuyProduct: FAIL. Not purchasing product, either is not found or is not available for "
             "purchase",
             "Internal Error -2");
        return;
    }
    Debug::LogFormat("IAP Request Purchasey: '{}'", product->Id);
    try {
        Store->InitiatePurchase(*product);
    } catch (const std::exception& error) {
        Fail(fmt::format("IAP BuyProductID: FAIL. Exception during purchase. {}", error.what()),
             "Internal Error -1");
    }
}

void BillingManager::OnPurchaseFailed(const StoreProduct& product, const std::string& reason) {
    Fail(fmt::format("IAP OnPurchaseFailed: FAIL. Product: '{}', PurchaseFailureReason: {}",
                     product.StoreSpecificId, reason),
         reason);
}

void BillingManager::OnPurchaseDeferred(const StoreProduct& product) {
    Debug::LogFormat("IAP OnPurchaseDeferred: '{}'", product.Id);
    PurchaseDeferred();
}

void BillingManager::ProcessPurchase(const StoreProduct& product, const std::string& receipt) {
    Debug::Log("IAP ProcessPurchase");
    if (std::ranges::find(_unconfirmed, receipt, &Purchase::Receipt) == _unconfirmed.end())
        _unconfirmed.push_back({.Product = product, .Receipt = receipt});
    SendReceipts();
}

bool BillingManager::MayHaveReceipts() const {
    const int visit = Lobby::WebClient::Instance()->Visit();
    return _listing == Listing::Unknown ||
           std::ranges::any_of(_unconfirmed, [=](const Purchase& one) { return one.SentInVisit != visit; });
}

// Only from the visit's first shop list on: before it the player may not be logged in, and once the lobby is
// left nobody takes the answer. What was sent in an earlier visit may have been answered just then.
void BillingManager::SendReceipts() {
    Lobby::WebClient& client = *Lobby::WebClient::Instance();
    const int visit = client.Visit();
    if (_listedVisit != visit)
        return;
    for (Purchase& purchase : _unconfirmed)
        if (std::exchange(purchase.SentInVisit, visit) != visit)
            client.Request(RestfulAPI::Lobby::ShopCashBuy,
                           Lobby::MessageData::Data("receipt", purchase.Receipt),
                           {std::to_string(Lobby::MyInfo::Instance()->Pid)});
}

void BillingManager::ConfirmProduct(int id) {
    const auto purchase = std::ranges::find(_unconfirmed, std::to_string(id),
                                            [](const Purchase& one) { return one.Product.Id; });
    if (purchase == _unconfirmed.end())
        return;
    Debug::LogFormat("IAP BUY Product Complete : {}", id);
    Store->ConfirmPendingPurchase(purchase->Product);
    _unconfirmed.erase(purchase);
}

bool BillingManager::TakeRefusalNews() {
    bool isNews = false;
    for (Purchase& purchase : _unconfirmed)
        isNews |= !std::exchange(purchase.IsRefusalTold, true);
    return isNews;
}

int BillingManager::GetId(std::string_view storeId) {
    if (const std::string& prefix = App::AppSettings::Current().StoreProductPrefix;
        storeId.starts_with(prefix))
        storeId.remove_prefix(prefix.size());
    int id = 0;
    const char* end = storeId.data() + storeId.size();
    return std::from_chars(storeId.data(), end, id).ptr == end ? id : 0;
}

const StoreProduct* BillingManager::Find(int id) const {
    const std::vector<StoreProduct>& products = Store->Products();
    const auto found = std::ranges::find(products, std::to_string(id), &StoreProduct::Id);
    return found == products.end() ? nullptr : &*found;
}

void BillingManager::SendPrices() const {
    Events::Send(EventAttributeType::OnShopCashInfo, Events::OnShopCashInfoParam(_idPrice));
}

}
