/*
 * Turns a product record into elements of a reward list. Callers run Clear first and go on only if
 * it returns true, since the other helpers take the list by reference. Cards are reached in steps,
 * from the product to its reward record and from there to a card or selection record, and a
 * missing link yields nothing instead of an error. Cubes are either listed whole or broken down
 * into the cards they guarantee.
 */
#include "lobby/shop/products/ProductRewards.h"

#include "collection/rewards/RewardList.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"

#include <ranges>

namespace UI2::Lobby::Shop {

using ::Common::StaticData::Reward::CardInfo;
using ::Common::StaticData::Reward::RewardInfo;
using ::Common::StaticInfo::StaticInfoManager;

namespace {

// Returns a copy, or a default record when the product has no reward or the table lacks it.
// Callers can thus read the ids without a null check, and test them for > 0 before the next
// lookup.
RewardInfo RewardOf(const ProductInfo& product) {
    if (product.RewardId == 0)
        return {};
    const auto reward = StaticInfoManager::Instance().RewardInfo()[product.RewardId];
    return reward != nullptr ? *reward : RewardInfo();
}

}

bool ProductRewards::Clear(Engine::Ref<RewardList> list) {
    if (!list) {
        Debug::Log("Reward list doesn't Exist !");
        return false;
    }
    // Elements of a product shown earlier would otherwise stay in front of the new ones.
    list->RecycleAll();
    return true;
}

void ProductRewards::AddAmounts(RewardList& list, const ProductInfo& product) {
    list.OnSetData(product.GoldAmount, product.JewelAmount, 0, product.CubePiece, product.TimeElixir);
}

void ProductRewards::AddCube(RewardList& list, const ProductInfo& product) {
    if (product.CubeCount > 0)
        list.OnSetCubeData(CubeOf(product, false));
}

RewardCube ProductRewards::CubeOf(const ProductInfo& product, bool isPreviewed) {
    return {.Grade = product.CubeGrade,
            .Level = product.CubeLevel,
            .Type = product.CubeType,
            .FixedCubeId = product.FixedCubeId,
            .Count = product.CubeCount,
            .IsPreviewed = isPreviewed};
}

bool ProductRewards::AddGuaranteedPlates(RewardList& list, const ProductInfo& product) {
    // Having no cube is not a failure, so the caller may go on with the other goods.
    if (product.CubeCount <= 0)
        return true;
    const auto orb = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(product.FixedCubeId);
    if (orb == nullptr) {
        Debug::Log("[ShopProductCardGrade] Invalid OrbInfo");
        return false;
    }
    // Walks the counts from last to first and skips empty grades: counts of 10, 2 and 0 give a
    // plate for the 2, then one for the 10.
    for (const auto& [grade, count] : orb->CertainCounts | std::views::reverse)
        if (count >= 1)
            list.OnSetCardBackPlate(UIStaticInfo::GetDisplayCountByCardAmount(count), grade, true, count, 0,
                                    true);
    return true;
}

std::vector<CardInfo> ProductRewards::FixedCardsOf(const ProductInfo& product) {
    const int id = RewardOf(product).RewardCardId;
    const auto cards = id > 0 ? StaticInfoManager::Instance().RewardCardInfo()[id] : nullptr;
    return cards != nullptr ? cards->Reward : std::vector<CardInfo>();
}

void ProductRewards::AddFixedCards(RewardList& list, const ProductInfo& product) {
    // The loop keeps the returned vector alive until it ends, so the references into it stay
    // valid.
    for (const CardInfo& card : FixedCardsOf(product))
        list.OnSetPellixReward(card.CardId, card.Count, 0);
}

void ProductRewards::AddSelectionPlate(RewardList& list, const ProductInfo& product) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const int id = RewardOf(product).SelectCardId;
    const auto selection = id > 0 ? tables.SelectCardInfo()[id] : nullptr;
    if (selection == nullptr || selection->Reward.empty())
        return;
    // The first card stands for the whole choice, in grade and in count. Choosing 2 cards at 50
    // copies each gives a plate for 2 cards with a total of 100, which holds only if all the
    // options share that grade and count.
    const CardInfo& first = selection->Reward.front();
    list.OnSetCardBackPlate(selection->SelectCount, tables.GetCardGrade(first.CardId), false,
                            selection->SelectCount * first.Count, id, true);
}

}
