#pragma once

#include "engine/base/Action.h"

namespace UI2 {

// Tells the player so, with a button that leads to the shop's jewels. `onLeaveForShop` runs first: the caller
// closes what would cover the shop.
void ShowNotEnoughJewels(Engine::Action<> onLeaveForShop = nullptr);
// The same for gold.
void ShowNotEnoughGold();

}
