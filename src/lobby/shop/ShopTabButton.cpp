/*
 * Runs a bar of tab buttons that speaks to the rest of the shop through events. A press sends
 * OnClickShopTabButton with the button's tab type, and the bar listens to that same event to
 * recolour itself, so two bars stay in step whichever was pressed. The new marks are worked out
 * from a shop list, which comes with OnShopInfo or from a direct call to Init.
 */
#include "lobby/shop/ShopTabButton.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shop/Offers.h"
#include "online/service/models/ShopModels.h"
#include "ui/Widgets.h"

DESCRIBE_RECORD(UI2::Lobby::Shop::ShopTabButton::Tab, (), (Type, Button, Image, Text, NewMark))
DESCRIBE_COMPONENT(UI2::Lobby::Shop::ShopTabButton, (),
                   (_tabs, _selectedTextColor, _selectedImageColor, _unselectedTextColor,
                    _unselectedImageColor),
                   ())

namespace UI2::Lobby::Shop {

using Events::EventAttributeType;

const Events::EventHandlers& ShopTabButton::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShopTabButton::OnShopInfo>(EventAttributeType::OnShopInfo),
        Events::Handler<&ShopTabButton::OnClickShopTabButton>(EventAttributeType::OnClickShopTabButton),
    };
    return handlers;
}

void ShopTabButton::Created() {
    WithEvents::Created();
    for (const Tab& tab : _tabs)
        tab.Button->Clicked.Add([type = tab.Type] {
            Events::OnClickShopTabButtonParam click;
            click.tabType = type;
            Events::Send(EventAttributeType::OnClickShopTabButton, &click);
        });
}

void ShopTabButton::Init(const ShopList& list) {
    // Read once, so that all tabs are judged at the same moment. An entry that ends exactly now
    // still counts, and an empty list hides the marks.
    const Engine::DateTime now = Engine::Clock::UtcNow();
    for (const Tab& tab : _tabs)
        Show(tab.NewMark, std::ranges::any_of(list, [&](const auto& entry) {
                 return entry->TabType == tab.Type && entry->EndTime >= now && Offers::IsNew(*entry, now);
             }));
}

void ShopTabButton::ToggleColor(ShopTabType selected) {
    for (const Tab& tab : _tabs) {
        Tint(tab.Image, tab.Type == selected ? _selectedImageColor : _unselectedImageColor);
        Tint(tab.Text, tab.Type == selected ? _selectedTextColor : _unselectedTextColor);
    }
}

void ShopTabButton::OnShopInfo(const Events::OnShopInfoParam& shop) {
    Init(*shop.Result->List);
}

void ShopTabButton::OnClickShopTabButton(const Events::OnClickShopTabButtonParam& click) {
    ToggleColor(click.tabType);
}

}
