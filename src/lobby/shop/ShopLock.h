#pragma once

#include "foundation/events/EventComponent.h"

namespace UI2::Lobby::Shop {

// Covers the shop until its lesson is done. It leaves by itself for a player who has a rating.
class ShopLock final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitPlayerInfo();
};

}
