/*
 * Joins two facts to decide whether the notice is seen: whether the shop's elixir can be bought,
 * and whether the player has little enough. A shop reply works out the first and keeps it in
 * isSaleTimeElixir. It then runs Refresh, as the player's events do, which reads the second
 * afresh. Until a shop reply has found an offer, the notice stays hidden.
 */
#include "lobby/battletab/elixir/ElixerSaleNotice.h"

#include "collection/tabs/ShopPage.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "online/player/MyInfo.h"
#include "online/requests/shop/Helper.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ElixerSaleNotice, (), (showTimeElixirCount), (GoToShop))

namespace UI2::Lobby::Battle {

using Events::EventAttributeType;

const Events::EventHandlers& ElixerSaleNotice::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ElixerSaleNotice::Refresh>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&ElixerSaleNotice::Refresh>(EventAttributeType::OnRefreshTimeElixir),
        Events::Handler<&ElixerSaleNotice::OnShopInfo>(EventAttributeType::OnShopInfo),
    };
    return handlers;
}

void ElixerSaleNotice::Created() {
    Events::EventComponent::Created();
    Owner().SetShown(false);
}

void ElixerSaleNotice::Refresh() {
    const auto& elixir = ::Lobby::MyInfo::Instance()->TimeElixir;
    // The limit itself still counts: at 30, a player with 30 sees the notice and one with 31 does
    // not.
    Owner().SetShown(isSaleTimeElixir && elixir != nullptr && elixir->Count <= showTimeElixirCount);
}

// The first offer of elixir decides. A sale is over once the player has bought all that they may.
void ElixerSaleNotice::OnShopInfo(const Events::OnShopInfoParam& shop) {
    // A reply without a result leaves the earlier verdict standing.
    if (shop.Result == nullptr)
        return;
    const auto& products = Common::StaticInfo::StaticInfoManager::Instance().ShopProductInfos();
    // Cleared first, so that a list without any elixir ends the sale.
    isSaleTimeElixir = false;
    for (const auto& offer : *shop.Result->List) {
        // An offer may name a product that the static data lacks, so that is checked before the
        // lookup.
        if (!products.Exist(offer->ProductId) || products[offer->ProductId]->TimeElixir <= 0)
            continue;
        isSaleTimeElixir = Shop::Helper::CanBuy(Engine::Clock::UtcNow(), *products[offer->ProductId], *offer,
                                                shop.Result->HistoryOf(offer->ProductId));
        break;
    }
    Refresh();
}

void ElixerSaleNotice::GoToShop() {
    PlaySound(&Common::StaticData::SoundInfo::CommonButtonSfxPath);
    Lobby::GoToShop(ElixirPage);
}

}
