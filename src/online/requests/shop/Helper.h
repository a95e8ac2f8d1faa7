#pragma once

#include "engine/base/DateTime.h"

#include <memory>
#include <vector>

namespace Common::StaticData::Shop {
struct ProductInfo;
}
namespace Lobby {
struct ShopHistoryItem;
struct ShopListItem;
}

// How often a product may be bought. A history is null for one that was never bought.
namespace UI2::Lobby::Shop::Helper {

bool CanBuy(Engine::DateTime now, const Common::StaticData::Shop::ProductInfo& product,
            const ::Lobby::ShopListItem& listItem, const ::Lobby::ShopHistoryItem* history);
// Whether the period of its limit has passed since the last purchase. Weeks and months count from that day.
bool checkBuyLimitPeriod(Engine::DateTime now, const Common::StaticData::Shop::ProductInfo& product,
                         const ::Lobby::ShopListItem& listItem, const ::Lobby::ShopHistoryItem* history);

// How many special and premium offers can still be bought. A badge does not count the membership.
int GetActiveEventElements(const std::vector<std::shared_ptr<::Lobby::ShopListItem>>& list,
                           const std::vector<std::shared_ptr<::Lobby::ShopHistoryItem>>& histories,
                           bool useForBadge);

}
