/*
 * Leads to a page of the shop by sending OnMoveMenu with the shop's tab and that page.
 */
#include "collection/tabs/ShopPage.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"

void UI2::Lobby::GoToShop(ShopPage page) {
    Events::Send(Events::EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(SceneName::Shop, page));
}
