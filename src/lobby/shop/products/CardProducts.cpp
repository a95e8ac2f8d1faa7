/*
 * Gives four kinds of card offer their own reward lists and purchase boxes. Each kind adds its
 * plates or cards and leaves the common goods to the base class, so that its own come first in the
 * box. The daily kind differs most: its card comes from the player's shop info, is compared again
 * whenever the history is set, and changes name, grade and list when it is another one. It also
 * stays on screen when sold out.
 */
#include "lobby/shop/products/CardProducts.h"

#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/RewardList.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/shop/products/ProductRewards.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/shop/Helper.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

namespace Cards = UI2::Lobby::Shop::View::ShopProduct;

DESCRIBE_COMPONENT(Cards::ShopProductCardGrade, (Cards::AbstractShopProduct), (), ())
DESCRIBE_COMPONENT(Cards::ShopProductPickCard, (Cards::AbstractShopProduct), (), ())
DESCRIBE_COMPONENT(Cards::ShopProductFixedCard, (Cards::AbstractShopProduct), (), ())
DESCRIBE_COMPONENT(Cards::ShopProductDailyCycleCard, (Cards::AbstractShopProduct), (_grade, _soldOut), ())

namespace UI2::Lobby::Shop::View::ShopProduct {

using ::Common::StaticData::Reward::CardInfo;
using ::Common::StaticInfo::StaticInfoManager;
using ::Common::Types::MonsterGrade;
using Engine::Colour;

namespace {

Colour ColourOf(MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Rare:
        return Colour::FromBytes(81, 245, 255);
    case MonsterGrade::Epic:
        return Colour::FromBytes(205, 98, 255);
    case MonsterGrade::Legendary:
        return Colour::FromBytes(205, 191, 59);
    default:
        return Colour::FromBytes(214, 214, 214);
    }
}

// A card that the tables do not know counts as none.
CardInfo CardOfTheDay(int productId) {
    // Callers take a CardId of 0 as no card, which is what the empty results stand for until the
    // shop's info has come.
    const auto shop = ::Lobby::MyInfo::Instance()->ShopInfo;
    if (shop == nullptr || !shop->DailyCycleRewards.contains(productId))
        return {};
    const std::vector<CardInfo>& cards = shop->DailyCycleRewards.at(productId);
    if (cards.empty() || StaticInfoManager::Instance().GetCardGrade(cards[0].CardId) == MonsterGrade::Unknown)
        return {};
    return cards[0];
}

// Splits the count into what the player can still use and the surplus: 10 cards with a surplus of
// 4 go to the box as 6 and 4.
void AddCard(BuyMessageBox& box, const CardInfo& card) {
    const int surplus = ::Lobby::Belongings::SurplusOf(card.CardId, card.Count);
    box.OnSetPellixReward(card.CardId, card.Count - surplus, surplus);
}

}

void ShopProductCardGrade::InitProductReward() {
    // The amounts are listed only if the plates could be added, and the cube is left out of this
    // list.
    if (ClearRewardList() && ProductRewards::AddGuaranteedPlates(*rewardList, Product()))
        ListAmounts();
}

void ShopProductCardGrade::addItemOnBuyMessageBox(BuyMessageBox& box) {
    if (const auto orb = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(Product().FixedCubeId))
        box.OnSetCardBackPlate(orb.get(), true);
    AbstractShopProduct::addItemOnBuyMessageBox(box);
}

void ShopProductPickCard::InitProductReward() {
    if (!ClearRewardList())
        return;
    ProductRewards::AddSelectionPlate(*rewardList, Product());
    ListCube();
    ListAmounts();
}

void ShopProductPickCard::addItemOnBuyMessageBox(BuyMessageBox& box) {
    // An id without a record adds no plate, and the common goods follow all the same.
    if (const auto reward = StaticInfoManager::Instance().RewardInfo()[Product().RewardId])
        box.OnSetCardBackPlate(reward.get(), false, true);
    AbstractShopProduct::addItemOnBuyMessageBox(box);
}

void ShopProductFixedCard::InitProductReward() {
    if (!ClearRewardList())
        return;
    ProductRewards::AddFixedCards(*rewardList, Product());
    ListCube();
    ListAmounts();
}

void ShopProductFixedCard::addItemOnBuyMessageBox(BuyMessageBox& box) {
    for (const CardInfo& card : ProductRewards::FixedCardsOf(Product()))
        AddCard(box, card);
    AbstractShopProduct::addItemOnBuyMessageBox(box);
}

void ShopProductDailyCycleCard::InitProductNameDescribe() {
    AbstractShopProduct::InitProductNameDescribe();
    // Also the case on the first pass: Init calls this before the day's card has been looked up,
    // and FollowTheDaysCard calls it again afterwards. Until then the product's own name stands.
    if (cardInfo.CardId == 0)
        return SetLabel(_grade, "");
    const MonsterGrade grade = UIStaticInfo::GetCardGrade(cardInfo.CardId);
    SetLabel(productName, UIStaticInfo::GetCardName(cardInfo.CardId).GetValue());
    SetLabel(_grade, Translate("UI.Tooltip.Grade", GradeInfo::GetInfo(grade).Name));
    Tint(_grade, ColourOf(grade));
}

void ShopProductDailyCycleCard::InitProductReward() {
    // The list is cleared even without a card, so that the previous day's does not stay.
    if (ClearRewardList() && cardInfo.CardId != 0)
        rewardList->OnSetPellixReward(cardInfo.CardId, cardInfo.Count, 0);
}

void ShopProductDailyCycleCard::InitProductRemainTimeCount(const ShopHistoryItem* history) {
    AbstractShopProduct::InitProductRemainTimeCount(history);
    // The base class hides an offer whose limit is used up; this one is shown again, with the
    // sold-out mark in its place.
    Owner().SetShown(true);
    FollowTheDaysCard();
    const bool isSoldOut =
        HasBuyLimit() && !Helper::CanBuy(Engine::Clock::UtcNow(), Product(), ShopListItemInfo(), history);
    Show(_soldOut, isSoldOut);
    // Runs on every history, so the click comes back once a new period allows buying again.
    InitBuyButton(!isSoldOut);
}

// After midnight the same product stands for another card, and the player must see the one they would get.
void ShopProductDailyCycleCard::FollowTheDaysCard() {
    const CardInfo todays = CardOfTheDay(BuyId());
    // The same card and count change nothing, so an ordinary history update does not close a box
    // the player is reading.
    if (todays.CardId == cardInfo.CardId && todays.Count == cardInfo.Count)
        return;
    // Stored before the calls below, which read it to fill in the name and the list.
    cardInfo = todays;
    // An open box still asks about the old card.
    CloseBuyMessageBox();
    InitProductNameDescribe();
    InitProductReward();
}

void ShopProductDailyCycleCard::addItemOnBuyMessageBox(BuyMessageBox& box) {
    if (cardInfo.CardId != 0)
        AddCard(box, cardInfo);
    AbstractShopProduct::addItemOnBuyMessageBox(box);
}

}
