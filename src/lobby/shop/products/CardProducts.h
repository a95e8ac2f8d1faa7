#pragma once

#include "lobby/shop/products/AbstractShopProduct.h"
#include "staticdata/records/lobby/RewardInfo.h"

// The kinds of card that sell cards.
namespace UI2::Lobby::Shop::View::ShopProduct {

// A cube, shown as the cards that it is sure to hold.
class ShopProductCardGrade : public AbstractShopProduct {
protected:
    void InitProductReward() override;
    void addItemOnBuyMessageBox(BuyMessageBox& box) override;
};

// Cards that the buyer chooses.
class ShopProductPickCard final : public AbstractShopProduct {
    void InitProductReward() override;
    void addItemOnBuyMessageBox(BuyMessageBox& box) override;
};

class ShopProductFixedCard final : public AbstractShopProduct {
    void InitProductReward() override;
    void addItemOnBuyMessageBox(BuyMessageBox& box) override;
};

// The card of the day. When it is sold out it stays, under a cover.
class ShopProductDailyCycleCard final : public AbstractShopProduct {
    DESCRIBED_FIELDS(ShopProductDailyCycleCard)

    void InitProductNameDescribe() override;
    void InitProductReward() override;
    void InitProductRemainTimeCount(const ShopHistoryItem* history) override;
    void addItemOnBuyMessageBox(BuyMessageBox& box) override;

    void FollowTheDaysCard();

    Engine::Ref<Engine::Text> _grade;
    Engine::Ref<Engine::SceneObject> _soldOut;

    ::Common::StaticData::Reward::CardInfo cardInfo; // its id is 0 for none
};

}
