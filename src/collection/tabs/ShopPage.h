#pragma once

namespace UI2::Lobby {

// The places of the shop to which OnMoveMenu leads. Any other number is its top.
enum ShopPage { GoldPage = 1, JewelPage = 2, ElixirPage = 3 };

void GoToShop(ShopPage page);

}
