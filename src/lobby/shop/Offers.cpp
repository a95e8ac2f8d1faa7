/*
 * Looks up the shop's list and the purchase history in MyInfo at each call and keeps nothing
 * between calls.
 */
#include "lobby/shop/Offers.h"

#include "online/player/MyInfo.h"
#include "online/service/models/ShopModels.h"

#include <algorithm>
#include <cmath>

namespace UI2::Lobby::Shop {

using ::Lobby::MyInfo;

ShopList Offers::List() {
    const auto shop = MyInfo::Instance()->ShopInfo;
    return shop != nullptr ? *shop->List : ShopList();
}

std::shared_ptr<ShopListItem> Offers::EntryOf(int productId) {
    const ShopList list = List();
    // The search reads ProductId through each pointer, so the list must hold no null entries.
    const auto entry = std::ranges::find(list, productId, &ShopListItem::ProductId);
    return entry != list.end() ? *entry : nullptr;
}

ShopHistoryItem* Offers::HistoryOf(int productId) {
    const auto shop = MyInfo::Instance()->ShopInfo;
    return shop != nullptr ? shop->HistoryOf(productId) : nullptr;
}

bool Offers::IsNew(const ShopListItem& entry, Engine::DateTime now) {
    // With a DisplayTime of 120 minutes and an end at 18:00, the window starts at 16:00. The entry
    // is then new from just after 15:30 until just before 16:30, as the distance counts both ways.
    const Engine::DateTime start = entry.DisplayTime != 0
                                       ? entry.EndTime - Engine::TimeSpan::FromMinutes(entry.DisplayTime)
                                       : entry.StartTime;
    return std::abs((now - start).TotalMinutes()) < NEW_DISPLAY_MINUTE;
}

}
