#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnShopInfoParam;
}

namespace UI2::Lobby::Battle {

// A button that leads to the shop's elixir. It is there while the player has little, and the shop has some.
class ElixerSaleNotice final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ElixerSaleNotice)

    void Refresh();
    void OnShopInfo(const Events::OnShopInfoParam& shop);
    void GoToShop();

    int showTimeElixirCount = 30; // and below
    bool isSaleTimeElixir = false;
};

}
