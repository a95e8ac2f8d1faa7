#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/events/lobby/ExpeditionEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shell/badges/BadgeBoard.h"

namespace UI2::Lobby {

// Lights and clears the dots of cubes, cards, expeditions, offers and stages as things happen. The other dots
// are lit by their own screens. Which of them are seen is up to its BadgeBoard.
class BadgeManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    void OnInitPlayerInfo();
    void OnActiveTutorial() { _board->SetShowHand(true); }
    void OnCompleteTutorial() { _board->SetShowHand(false); }
    void OnChangeMenu(const Events::OnChangeMenuParam& change);
    void SetCraftBadge();

    void OnGetNewCard() { Light(BadgeType::DeckButton, true); }
    void OnOpenCube(const Events::OnOpenCubeParam& cube) { OnCheckUpgradable(cube.CubeGold); }
    void OnRefreshDeckView() { OnCheckUpgradable(0); }
    void OnCheckUpgradable(int extraGold);
    void OnEnterDeck();

    void OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news);
    void OnStartExpedition(const Events::OnStartExpeditionParam& news);
    void OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news);
    void OnShowExpeditonBadge(const ::Lobby::ExpeditionContext* expeditions);

    void OnShopInfo(const Events::OnShopInfoParam& shop);

    // These do nothing for a kind that is not registered.
    void Light(BadgeType type, bool isLit);
    bool IsSeen(BadgeType type) const;

    std::unique_ptr<BadgeBoard> _board;
    std::string _shopCashInfoIdList;
    bool _isUpgradeCard = false; // a new player is told why the deck has a dot
};

}
