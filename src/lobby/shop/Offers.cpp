#include "lobby/shop/Offers.h"

#include "online/player/MyInfo.h"
#include "online/service/models/ShopModels.h"

#include <algorithm>
#include <cmath>

namespace UI2::Lobby::Shop {

using ::Lobby::MyInfo;

ShopList Offers::List() {
    const auto shop = MyInfo::Instance()->ShopInfo;
    return shop != nullptr ? shop->List : ShopList();
}

bool Offers::IsListed(int productId) {
    return std::ranges::count(List(), productId, &ShopListItem::ProductId) > 0;
}

ShopHistoryItem* Offers::HistoryOf(int productId) {
    const auto shop = MyInfo::Instance()->ShopInfo;
    return shop != nullptr ? shop->HistoryOf(productId) : nullptr;
}

bool Offers::IsNew(const ShopListItem& entry, Engine::DateTime now) {
    const Engine::DateTime start = entry.DisplayTime != 0
                                       ? entry.EndTime - Engine::TimeSpan::FromMinutes(entry.DisplayTime)
                                       : entry.StartTime;
    return std::abs((now - start).TotalMinutes()) < NEW_DISPLAY_MINUTE;
}

}
