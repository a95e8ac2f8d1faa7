#pragma once

#include "engine/base/DateTime.h"

#include <map>

namespace Lobby {
struct ShopListItem;
}

namespace AchieveShop {

// Remembers, in the settings, when each offer that is shown for a limited time began to be shown.
class DisplayManager {
public:
    DisplayManager();

    // The minimum for a product that was never shown, or only while the clock was ahead.
    Engine::DateTime Get(int productId, Engine::DateTime now) const;
    void Set(int productId, Engine::DateTime time);
    // Whether its window is open. Opens one when that is due, and writes the window into the item.
    bool IsDisplay(Lobby::ShopListItem& item, Engine::DateTime now);

private:
    std::map<int, Engine::DateTime> _starts;
};

}
