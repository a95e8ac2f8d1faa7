#pragma once

#include "engine/base/DateTime.h"
#include "lobby/shop/ShopTypes.h"

// What the shop offers the player just now.
namespace UI2::Lobby::Shop::Offers {

inline constexpr int NEW_DISPLAY_MINUTE = 30;

// Empty until the service has sent one.
ShopList List();
// Null for a product that is not in it.
std::shared_ptr<ShopListItem> EntryOf(int productId);
// Null for a product that was never bought.
ShopHistoryItem* HistoryOf(int productId);
// It, or the window in which it is shown, began a short while ago.
bool IsNew(const ShopListItem& entry, Engine::DateTime now);

}
