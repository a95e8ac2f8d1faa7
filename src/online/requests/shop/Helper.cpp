/*
 * Decides from the purchase history whether a product can be bought again. CanBuy lets a purchase
 * through when the limit's period has passed, and otherwise compares the count with the limit.
 * GetActiveEventElements applies that to the special and premium items of a list, joining each one
 * by product id with its static data and its history.
 */
#include "online/requests/shop/Helper.h"

#include "engine/base/Clock.h"
#include "online/requests/shop/ListManager.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::Shop {

using AchieveShop::ListManager;
using Common::StaticData::Shop::ProductInfo;
using Common::Types::BuyLimitType;
using Common::Types::ShopTabType;
using Engine::DateTime;
using ::Lobby::ShopHistoryItem;
using ::Lobby::ShopListItem;

bool Helper::CanBuy(DateTime now, const ProductInfo& product, const ShopListItem& listItem,
                    const ShopHistoryItem* history) {
    if (product.BuyLimitType == BuyLimitType::Unknown)
        return false;
    // The order guards the pointer: checkBuyLimitPeriod answers true for a null history, so the
    // count is read only when there is one. A passed period outweighs the old count: with a daily
    // limit of 3 and 3 bought yesterday, the product can be bought today.
    return product.BuyLimitType == BuyLimitType::Unlimited ||
           checkBuyLimitPeriod(now, product, listItem, history) ||
           history->numBuyCount < product.BuyLimitCount;
}

bool Helper::checkBuyLimitPeriod(DateTime now, const ProductInfo& product, const ShopListItem& listItem,
                                 const ShopHistoryItem* history) {
    if (history == nullptr)
        return true;
    // Whole dates are compared, not hours: a purchase at 23:50 is one day old at 00:10, and a
    // weekly product bought on the 1st is free again on the 8th.
    const int days = (now.Date() - history->dtmUpdated.Date()).Days();
    switch (product.BuyLimitType) {
    case BuyLimitType::Daily:
        return days >= 1;
    case BuyLimitType::Weekly:
        return days >= 7;
    case BuyLimitType::Monthly:
        return days >= 30;
    case BuyLimitType::Periodically:
        // Here the period is the offer's own window, so a purchase made before the item's
        // StartTime no longer counts.
        return history->dtmUpdated < listItem.StartTime;
    case BuyLimitType::TierLeagueSeason:
        return ListManager::CalculateSeason(history->dtmUpdated) < ListManager::CalculateSeason(now);
    // Other limits have no period, so CanBuy is left with the count alone.
    default:
        return false;
    }
}

int Helper::GetActiveEventElements(const std::vector<std::shared_ptr<ShopListItem>>& list,
                                   const std::vector<std::shared_ptr<ShopHistoryItem>>& histories,
                                   bool useForBadge) {
    return int(std::ranges::count_if(list, [&](const auto& item) {
        if (item->TabType != ShopTabType::Special && item->TabType != ShopTabType::Premium)
            return false;
        const auto product =
            Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos()[item->ProductId];
        if (product == nullptr || (useForBadge && product->EtcId >= 1))
            return false;
        // The search reads through every pointer that it passes, so the histories must hold no
        // null entry. If a product is there twice, the first one decides.
        const auto history = std::ranges::find(histories, item->ProductId, &ShopHistoryItem::numProductId);
        return history == histories.end() || CanBuy(Engine::Clock::UtcNow(), *product, *item, history->get());
    }));
}

}
