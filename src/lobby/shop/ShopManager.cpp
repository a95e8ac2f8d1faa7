/*
 * Carries purchases from the shop's screen to the service or the store, and their outcome back.
 * OnShopBuy picks the way by payment type and puts up the loading sign; OnBought,
 * OnShopCashBuyFailed or OnPurchaseDeferred takes it down later. OnShopInfo and OnShopCashInfo set
 * up the screen's cash shop, the latter after storing the prices in MyInfo. The purchase history
 * there is shared with Offers.
 */
#include "lobby/shop/ShopManager.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shop/Offers.h"
#include "lobby/shop/ShopView.h"
#include "online/platform/BillingManager.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/ShopRequests.h"
#include "ui/Widgets.h"
#include "ui/popups/PlainMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::ShopManager, (), (), ())

namespace UI2::Lobby::Shop {

using ::Lobby::MyInfo;

namespace {

// Until the next list brings the service's own.
void NoteInHistory(int productId, const ShopHistoryItem& change) {
    // A known product only has its count replaced. A first purchase adds a copy of the entry,
    // independent of the reply it came in. Without shop info nothing is noted.
    if (ShopHistoryItem* history = Offers::HistoryOf(productId))
        history->numBuyCount = change.numBuyCount;
    else if (const auto shop = MyInfo::Instance()->ShopInfo)
        shop->Histories.push_back(std::make_shared<ShopHistoryItem>(change));
}

}

const Events::EventHandlers& ShopManager::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShopManager::OnShopInfo>(EventAttributeType::OnShopInfo),
        Events::Handler<&ShopManager::OnBought>(EventAttributeType::OnShopBuy),
        Events::Handler<&ShopManager::OnShopCashBuyFailed>(EventAttributeType::OnShopCashBuyFailed),
        Events::Handler<&ShopManager::OnShopCashInfo>(EventAttributeType::OnShopCashInfo),
        Events::Handler<&ShopManager::OnMoveMenu>(EventAttributeType::OnMoveMenu),
    };
    return handlers;
}

void ShopManager::Created() {
    WithEvents::Created();
    // Billing calls back directly and not through the event handlers, so this has to be undone in
    // Destroyed, or billing would call an object that is gone.
    Billing::BillingManager::Instance()->PurchaseDeferred.Add({this, &ShopManager::OnPurchaseDeferred});
}

void ShopManager::Destroyed() {
    // Billing may have been torn down already, and then there is nothing to unhook from.
    if (const auto billing = Billing::BillingManager::Instance())
        billing->PurchaseDeferred.Remove({this, &ShopManager::OnPurchaseDeferred});
    WithEvents::Destroyed();
}

ShopView& ShopManager::Screen() const {
    return *Get<ShopView>();
}

void ShopManager::OnShopBuy(int productId, PaymentType paymentType) {
    if (paymentType == PaymentType::Cash)
        OnShopCashBuy(productId);
    else if (::Lobby::AbstractLobbyHandler::Instance()->Shop().ShopBuy(productId, paymentType))
        Screen().OnShowLoading(true);
}

void ShopManager::OnShopCashBuy(int productId) {
    Screen().OnShowLoading(true); // first, since the store may refuse at once
    ::Lobby::ShopRequests::ShopCashBuy(productId);
}

void ShopManager::OnBought(const Events::OnShopBuyParam& purchase) {
    const ::Lobby::ShopBuyResponseModel& reply = *purchase.Result;
    Screen().OnShowLoading(false);
    // Noted before the screen resets, so that a look into Offers from there finds the new count. A
    // reply may carry no history; the screen is then handed null.
    if (reply.History != nullptr)
        NoteInHistory(reply.ProductId, *reply.History);
    Screen().OnResetHistory(reply.History.get());
    ShopView::OnShowPurchaseComplete(reply.ProductId);
}

void ShopManager::OnShopCashBuyFailed(const Events::OnShopCashBuyFailedParam& failure) {
    const bool isAfterPurchase =
        failure.Result == Events::OnShopCashBuyFailedParam::ResultType::AfterPurchase;
    // Has to be read before the next line takes the sign down.
    const bool isAwaited = Screen().IsLoading();
    Screen().OnShowLoading(false);
    // A receipt that is refused goes out again at each entry. Whoever does not wait for it hears of that
    // once.
    const bool isNews = !isAfterPurchase || Billing::BillingManager::Instance()->TakeRefusalNews();
    // A purchase that failed outright is always told, and TakeRefusalNews is not even asked. A
    // refused receipt is told if it is news or if the loading sign was up; with neither, it passes
    // in silence.
    if (isNews || isAwaited)
        OpenPlainMessage(
            Translate(isAfterPurchase ? "UI.LobbyErrors.Shop.Fail.Apply" : "UI.LobbyErrors.Shop.Fail.Buy"));
}

void ShopManager::OnPurchaseDeferred() {
    Screen().OnShowLoading(false);
    OpenPlainMessage(Translate("UI.LobbyErrors.Shop.Deferred"));
}

// A store that runs tells its prices next, and the screen follows those. Without one, all that costs gold or
// jewels is for sale all the same.
void ShopManager::OnShopInfo() {
    if (!Billing::BillingManager::Instance()->IsInitialized())
        Screen().InitCashShop();
}

void ShopManager::OnShopCashInfo(const Events::OnShopCashInfoParam& prices) {
    std::map<int, std::string>& known = MyInfo::Instance()->ShopCashInfo;
    // Prices from an earlier answer must not outlive it, so the map is built anew.
    known.clear();
    // Prices are kept only for products in the current list, so the list has to be there first;
    // with an empty one, every price would be dropped.
    for (const auto& [productId, price] : prices.IdPriceList)
        if (Offers::EntryOf(productId) != nullptr)
            known[productId] = price;
        else
            Debug::LogFormat("{} has discarded because of not exists in list.", productId);
    Screen().InitCashShop();
}

void ShopManager::OnMoveMenu(const Events::OnMoveMenuParam& move) {
    if (move.SceneName == SceneName::Shop)
        Screen().GoPosition(move.SubPageIndex);
}

}
