#pragma once

#include "engine/base/Ref.h"
#include "lobby/shop/ShopTypes.h"

namespace Common::StaticData {
struct OrbInfo;
namespace Reward {
struct CardInfo;
}
}

namespace UI2 {
class RewardList;
struct RewardCube;
}

// The goods of a product, sort by sort, as elements of a list of rewards. A sort that the product lacks adds
// nothing.
namespace UI2::Lobby::Shop::ProductRewards {

// False when there is no list.
bool Clear(Engine::Ref<RewardList> list);

void AddAmounts(RewardList& list, const ProductInfo& product);
void AddCube(RewardList& list, const ProductInfo& product);
RewardCube CubeOf(const ProductInfo& product, bool isPreviewed);
// The cards that its cube is sure to hold, the rarest first. False for a cube that the tables lack.
bool AddGuaranteedPlates(RewardList& list, const ProductInfo& product);
void AddFixedCards(RewardList& list, const ProductInfo& product);
void AddSelectionPlate(RewardList& list, const ProductInfo& product);

std::vector<::Common::StaticData::Reward::CardInfo> FixedCardsOf(const ProductInfo& product);

}
