/*
 * Switches two badges by events alone: a new card lights the deck's, news of the shop sets the
 * shop's, and changes of menu put them out.
 */
#include "lobby/shell/spare/Badges.h"

#include "engine/reflect/Describe.h"
#include "online/requests/shop/Helper.h"
#include "online/service/models/ShopModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Badges, (), (_deckBadge, _shopBadge), ())

namespace UI2::Lobby {

using Events::EventAttributeType;

const Events::EventHandlers& Badges::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&Badges::OnGetNewCard>(EventAttributeType::OnGetNewCard),
        Events::Handler<&Badges::OnChangeMenu>(EventAttributeType::OnChangeMenu),
        Events::Handler<&Badges::OnShopInfo>(EventAttributeType::OnShopInfo),
    };
    return handlers;
}

void Badges::OnGetNewCard() {
    Show(_deckBadge, true);
}

void Badges::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    // Stores the new scene and yields the old one, so that leaving and entering can be told apart
    // below.
    const SceneName previous = std::exchange(_currentSceneName, change.SceneName);
    if (previous == change.SceneName)
        return;
    // The deck's badge goes out on leaving, the shop's already on entering.
    if (previous == SceneName::Deck)
        Show(_deckBadge, false);
    if (change.SceneName == SceneName::Shop)
        Show(_shopBadge, false);
}

void Badges::OnShopInfo(const Events::OnShopInfoParam& shop) {
    // News without a result puts the badge out; the check also has to come before the result is
    // read.
    Show(_shopBadge, shop.Result != nullptr && Shop::Helper::GetActiveEventElements(
                                                   *shop.Result->List, shop.Result->Histories, true) > 0);
}

}
