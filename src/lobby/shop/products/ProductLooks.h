#pragma once

#include "engine/scene/SceneObject.h"
#include "lobby/shop/ShopTypes.h"

namespace UI2 {
class IndexedComponent;
}

// What switches between the authored looks of a product's card.
namespace UI2::Lobby::Shop::View::ShopProduct {

// With or without room for the rewards of buying again and again.
class ProductLayout final : public Engine::Component {
public:
    void DefaultLayout() { SetLayout(0); }
    void BuyCountRewardLayout() { SetLayout(1); }
    void SetLayout(int index);

private:
    DESCRIBED_FIELDS(ProductLayout)

    std::vector<Engine::Ref<IndexedComponent>> _components;
};

// A ground for each grade, of which one shows.
class PanelGrade final : public Engine::Component {
public:
    void SetGrade(ShopListGrade grade);

private:
    DESCRIBED_FIELDS(PanelGrade)

    Engine::Ref<Engine::SceneObject> _unknown;
    Engine::Ref<Engine::SceneObject> _common;
    Engine::Ref<Engine::SceneObject> _rare;
    Engine::Ref<Engine::SceneObject> _epic;
    Engine::Ref<Engine::SceneObject> _legendary;
    Engine::Ref<Engine::SceneObject> _special;
};

}
