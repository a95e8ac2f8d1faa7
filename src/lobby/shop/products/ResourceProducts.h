#pragma once

#include "lobby/shop/products/AbstractShopProduct.h"

// The kinds of card that sell gold, jewels and the like.
namespace UI2::Lobby::Shop::View::ShopProduct {

class ShopProductCommon final : public AbstractShopProduct {};

class ShopProductTierLeague final : public AbstractShopProduct {};

// A tile with gold, jewels or a cube. A cube is bought from a popup that tells what it may hold.
class ShopProductResource final : public AbstractShopProduct {
    DESCRIBED_FIELDS(ShopProductResource)

    void InitProductNameDescribe() override;
    void InitProductReward() override;
    void OnClick() override;

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _count;
    Engine::Ref<Engine::Text> _tier;
};

// The membership: jewels at once, and a gift on each of its days.
class ShopProductVip final : public AbstractShopProduct {
    DESCRIBED_FIELDS(ShopProductVip)

    void InitProductNameDescribe() override { ShowNameAndDescription(); }
    void InitProductReward() override;

    Engine::Ref<Engine::Text> _mainRewardCount;
    Engine::Ref<Engine::Picture> _subRewardImage1;
    Engine::Ref<Engine::Text> _subRewardCount1;
    Engine::Ref<Engine::Picture> _subRewardImage2;
    Engine::Ref<Engine::Text> _subRewardCount2;
};

// One sort of goods, cheaper than usual.
class ShopProductResourceSpecialPrice final : public AbstractShopProduct {
    DESCRIBED_FIELDS(ShopProductResourceSpecialPrice)

    void InitProductReward() override;

    Engine::Ref<Engine::SceneObject> _goldIcon;
    Engine::Ref<Engine::SceneObject> _cubeFieceIcon;
    Engine::Ref<Engine::SceneObject> _elixirIcon;
    Engine::Ref<Engine::Text> _resourceText;
    Engine::Ref<Engine::Text> _resourceCount;
};

}
