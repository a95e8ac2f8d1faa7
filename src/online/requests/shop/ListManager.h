#pragma once

#include "online/requests/shop/DisplayManager.h"

#include <memory>
#include <vector>

namespace Lobby {
struct ShopListResponseModel;
}

namespace AchieveShop {

// Turns the service's shop list into the one that is shown now.
class ListManager {
public:
    using Items = std::vector<std::shared_ptr<Lobby::ShopListItem>>;

    // Filters the reply, makes it the player's, tells of it, and asks the store for its prices.
    void UpdateUI(const std::shared_ptr<Lobby::ShopListResponseModel>& reply);
    Items GetValidProductList(const Items& list);

    // Of the tier league. Times before its start count upwards too.
    static int CalculateSeason(Engine::DateTime time);
    static Engine::DateTime GetCurrentLeagueEndTime();
    static bool IsChangeSeason(Engine::DateTime eloUpdate, Engine::DateTime now);

private:
    bool IsShown(Lobby::ShopListItem& item);
    bool IsShownInThisSeason(Lobby::ShopListItem& item, Engine::DateTime now);

    DisplayManager _displays;
};

}
