/*
 * Draws the player's gold, jewels and experience into their counters when OnInitPlayerInfo
 * arrives, and shows or hides the bar as the menu changes. The numbers come from MyInfo and the
 * caps from the static data, so nothing is kept here. The two buttons lead to the matching pages
 * of the shop.
 */
#include "lobby/shell/topbar/TopInfo.h"

#include "collection/tabs/ShopPage.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/shell/topbar/TopInfoElement.h"
#include "lobby/shell/topbar/TopInfoExpElement.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::TopInfo, (), (_gold, _gem, _exp), ())

namespace UI2::Lobby {

using Events::EventAttributeType;

namespace {

constexpr auto fullColour = Engine::Colour::FromBytes(255, 0, 0);

void Fill(TopInfoElement& counter, int count, int most) {
    counter.OnSetChangeValue(count);
    // The cap itself already counts as full: with a limit of 1000, 999 is white and 1000 is red.
    // White is set as well, so a counter loses its red once it is filled below the cap.
    Tint(counter.CountField, count < most ? Engine::Colour::White : fullColour);
}

}

const Events::EventHandlers& TopInfo::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&TopInfo::OnSetTopInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&TopInfo::OnChangeMenu>(EventAttributeType::OnChangeMenu),
    };
    return handlers;
}

void TopInfo::Started() {
    _gold->Button->Clicked.Add([] { GoToShop(GoldPage); });
    _gem->Button->Clicked.Add([] { GoToShop(JewelPage); });
}

void TopInfo::OnSetTopInfo() {
    const auto numbers = ::Lobby::MyInfo::Instance()->NumericPlayerInfo();
    const auto limits = ::Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Limits;
    Fill(*_gold, numbers->Gold, limits->MaxGold);
    Fill(*_gem, numbers->Jewel, limits->MaxJewel);
    // Not OnSetChangeValue, which the experience element takes as a gain to add, while the other
    // two take a total.
    _exp->OnSetOrgData();
}

void TopInfo::OnChangeMenu(const Events::OnChangeMenuParam& change) {
    Reveal(Owner(), change.SceneName != SceneName::Social);
}

}
