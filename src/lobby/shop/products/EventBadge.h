#pragma once

#include "engine/scene/SceneObject.h"
#include "lobby/shop/ShopTypes.h"

namespace UI2::Lobby::Shop::View::ShopProduct {

// The sticker that says why an offer is a bargain, and the button that shows the package which it unlocks.
class EventBadge final : public Engine::Component {
public:
    void Init(const ShopListItem& entry, const ProductInfo& product, const ShopHistoryItem* history);

private:
    DESCRIBED_FIELDS(EventBadge)

    void ShowEvent(int eventId, const ProductInfo& product, bool wasBought);
    void LinkToNextPackage(const ProductInfo& product);
    void ShowNextPackage();

    Engine::Ref<Engine::Text> _firstBuyTitle;
    Engine::Ref<Engine::Text> _firstBuySubTitle;
    Engine::Ref<Engine::SceneObject> _firstBuy;
    Engine::Ref<Engine::SceneObject> _recommend;
    Engine::Ref<Engine::SceneObject> _starter;
    Engine::Ref<Engine::SceneObject> _nextStep;
    Engine::Ref<Engine::SceneObject> _discount;
    Engine::Ref<Engine::Text> _discountText;

    std::shared_ptr<ProductInfo> _nextPackage;
};

}
