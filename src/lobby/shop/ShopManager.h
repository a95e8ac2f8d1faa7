/*
 * Declares the lobby tab that stands between the cards and the answers to a purchase. ShopView
 * hooks OnShopBuy to the buy click of the cards it makes, while the private handlers take typed
 * event parameters.
 */
#pragma once

#include "collection/tabs/LobbyManager.h"
#include "foundation/events/EventComponent.h"
#include "lobby/shop/ShopTypes.h"

namespace Events {
struct OnMoveMenuParam;
struct OnShopBuyParam;
struct OnShopCashBuyFailedParam;
struct OnShopCashInfoParam;
}

namespace UI2::Lobby::Shop {

class ShopView;

// The shop's tab: sends the purchases that its cards confirm, and tells the view beside it how they ended.
class ShopManager final : public Events::WithEvents<Manager::LobbyManager> {
public:
    void OnShopBuy(int productId, PaymentType paymentType);
    void OnShopCashBuy(int productId);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    // Returns a reference, so a handler that calls it has no null to test and relies on the view
    // being there.
    ShopView& Screen() const;

    void OnShopInfo();
    void OnBought(const Events::OnShopBuyParam& purchase);
    void OnShopCashBuyFailed(const Events::OnShopCashBuyFailedParam& failure);
    void OnPurchaseDeferred();
    void OnShopCashInfo(const Events::OnShopCashInfoParam& prices);
    void OnMoveMenu(const Events::OnMoveMenuParam& move);
};

}
