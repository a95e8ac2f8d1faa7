#pragma once

#include "engine/math/Colour.h"
#include "foundation/events/EventComponent.h"
#include "lobby/shop/ShopTypes.h"

namespace Events {
struct OnClickShopTabButtonParam;
struct OnShopInfoParam;
}

namespace UI2::Lobby::Shop {

// A bar of buttons that jump to the shop's sections. It lights the one in view, and marks those with
// something new.
class ShopTabButton final : public Events::EventComponent {
public:
    struct Tab {
        ShopTabType Type = ShopTabType::Special;
        Engine::Ref<Engine::Button> Button;
        Engine::Ref<Engine::Picture> Image;
        Engine::Ref<Engine::Text> Text;
        Engine::Ref<Engine::SceneObject> NewMark;
    };

    void Init(const ShopList& list);
    void ToggleColor(ShopTabType selected);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ShopTabButton)

    void OnShopInfo(const Events::OnShopInfoParam& shop);
    void OnClickShopTabButton(const Events::OnClickShopTabButtonParam& click);

    std::vector<Tab> _tabs;
    Engine::Colour _selectedTextColor;
    Engine::Colour _selectedImageColor;
    Engine::Colour _unselectedTextColor;
    Engine::Colour _unselectedImageColor;
};

}
