#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/ShopEvents.h"

namespace UI2::Lobby {

// Plain marks for new cards and open offers, for a layout that wants them whatever the BadgeManager decides.
// Either may be absent.
class Badges final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(Badges)

    void OnGetNewCard();
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
    void OnShopInfo(const Events::OnShopInfoParam& shop);

    Engine::Ref<Engine::SceneObject> _deckBadge;
    Engine::Ref<Engine::SceneObject> _shopBadge;
    SceneName _currentSceneName = SceneName::Shop;
};

}
