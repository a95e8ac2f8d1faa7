#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "lobby/shop/ShopTypes.h"

namespace UI2 {
class BuyMessageBox;
class ButtonController;
class IconTextFieldSort;
class ImageHolder;
class ObjectHolder;
class RewardList;
}

namespace UI2::Lobby::Shop::View::ShopProduct {

class BuyCountRewardView;
class EventBadge;
class PanelGrade;
class ProductLayout;

// One offer on the shop's screen: its name, goods, price and what is left of it, and the way from a tap to a
// confirmed purchase. The kinds differ in how they show the goods. Any widget may be absent, and a history is
// null for what was never bought.
class AbstractShopProduct : public Engine::Component {
public:
    Engine::Signal<int, PaymentType> OnBuyClick; // with the product's id, once the player has confirmed
    Engine::Signal<> onExpiredBuyLimitTime;
    Engine::Signal<> onExpiredNewMark; // shortly before that

    // Once. False when there is no such product.
    virtual bool Init(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history);
    // Of a list that has come since: the offer may be open again, or for longer.
    void SetEntry(std::shared_ptr<ShopListItem> entry, const ShopHistoryItem* history);
    void OnSetHistory(const ShopHistoryItem* history);

    const ShopListItem& ShopListItemInfo() const { return *_entry; }
    const ProductInfo& Product() const { return *_productInfo; }
    int BuyId() const;

protected:
    virtual void InitProductNameDescribe();
    virtual void InitProductReward();
    virtual void InitProductRemainTimeCount(const ShopHistoryItem* history);
    virtual void OnClick();
    virtual void addItemOnBuyMessageBox(BuyMessageBox& box);

    // For the kinds' own lists: these three in this order, with what is special to a kind among them.
    bool ClearRewardList(); // false without one
    void ListCube();
    void ListAmounts();

    void ShowNameAndDescription();
    bool HasBuyLimit() const;
    std::string PriceText() const;
    // Takes the click from the buy button, or gives it back.
    void InitBuyButton(bool canBuy = true);
    // Raises OnBuyClick if the player can pay, and else offers the way to more.
    void BuyIfAffordable();
    // When what the box asks about is no longer on offer.
    void CloseBuyMessageBox();

    Engine::Ref<Engine::Text> productName;
    Engine::Ref<RewardList> rewardList;

private:
    DESCRIBED_FIELDS(AbstractShopProduct)

    void InitGrade();
    void InitProductPrice();
    void InitBuyCountRewardGauge(const ShopHistoryItem* history);
    void ClaimBuyCountReward(int cell, int rewardId);
    Engine::Routine UpdateEverySecond();
    void UpdateTime();
    void ShowTimeLeft();
    bool checkPrice() const;

    Engine::Ref<PanelGrade> panelGrade;
    Engine::Ref<ImageHolder> outline;
    Engine::Ref<ObjectHolder> effect; // of a legendary offer
    Engine::Ref<EventBadge> eventBadge;
    Engine::Ref<Engine::SceneObject> newBadge;
    Engine::Ref<Engine::Text> describeField;
    Engine::Ref<Engine::Text> expireTimeField;
    Engine::Ref<Engine::Text> limitCountField;
    Engine::Ref<IconTextFieldSort> priceField;
    Engine::Ref<Engine::Button> buyButton;
    Engine::Ref<ButtonController> buyButtonController;
    Engine::Ref<ProductLayout> _productLayout;
    Engine::Ref<BuyCountRewardView> _buyCountRewardView;

    std::shared_ptr<ShopListItem> _entry;
    std::shared_ptr<ProductInfo> _productInfo;
    bool _isNearlyOver = false;
    Engine::Ref<BuyMessageBox> buyMessageBox;
};

}
