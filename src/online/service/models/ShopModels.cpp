/*
 * Describes the shop, advertisement and gift replies to reflection, and adds two small lookups.
 * One finds the purchase history of a product within a shop reply; the other works out from the
 * last receipt and the static table how many advertisement rewards have built up.
 */
#include "online/service/models/ShopModels.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/lobby/AdsRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

using namespace Lobby;

DESCRIBE_RECORD(ShopListItem, (),
                (Id, ProductId, TabType, ProductType, DisplayType, Grade, PrerequisiteProducts, MinTier,
                 MaxTier, Order, Permanent, Events, StartTime, EndTime, DisplayTime, ResetTime, IsRenew,
                 Description))
DESCRIBE_RECORD(ShopHistoryItem, (), (numProductId, numBuyCount, dtmUpdated))
DESCRIBE_RECORD(BuyCountRewardModel, (), (Id))
DESCRIBE_RECORD(ShopListResponseModel, (DefaultResponseModel),
                (List, Histories, DailyCycleRewards, EarnedBuyCountRewards, RefreshSecond))
DESCRIBE_RECORD(ShopBuyResponseModel, (DefaultResponseModel),
                (ListId, ProductId, History, NumericPlayerInfo, CubePiece, Elixir, ProgressChanges,
                 DynamicInfo, IsSendMail))
DESCRIBE_RECORD(ProductRewardResponse, (DefaultResponseModel),
                (RewardId, Pellixes, NumericPlayerInfo, TotalCardOverflowGold, PrivateCDP))
DESCRIBE_RECORD(StatusAdsModel, (DefaultResponseModel), (LastReceive))
DESCRIBE_RECORD(RewardAdsModel, (DefaultResponseModel), (NumericPlayerInfo, ProgressChanges, LastReceive))
DESCRIBE_RECORD(VipGiftModel, (DefaultResponseModel), (DailyReward, NumericPlayerInfo, ProgressChanges))
DESCRIBE_RECORD(PeriodicShopItem, (), (Id, StartTime, EndTime, DisplayTime, ResetTime, IsRenew))
DESCRIBE_RECORD(ProductRewardModel, (), (RewardId, SelectMonsters))

namespace Lobby {

// Gives the first match, or null when the product has no history. The reply's list holds the
// entry, so the pointer must not be deleted or kept beyond the entry's life.
ShopHistoryItem* ShopListResponseModel::HistoryOf(int productId) const {
    const auto found = std::ranges::find(Histories, productId, &ShopHistoryItem::numProductId);
    return found != Histories.end() ? found->get() : nullptr;
}

int AdsHelper::CalculateRewardableCount(Engine::DateTime lastReceive) {
    // Minimum marks a reward that was never received: one is ready at once, whatever the table
    // says.
    if (lastReceive == Engine::DateTime::Minimum)
        return 1;
    const auto info = Common::StaticInfo::StaticInfoManager::Instance()
                          .AdsRewardInfos()[Common::StaticData::AdsRewardInfo::OnlyId];
    // Without a refill interval nothing builds up after the first reward, and the division below
    // would be by zero.
    if (info->RefillInterval == 0)
        return 0;
    // Whole intervals count, up to AccumulateCount. With an interval of 3600 and a limit of 3,
    // 9000 seconds give 2 and 20000 give 3 instead of 5; -7200 seconds give -2, which is raised to
    // 0.
    const auto seconds = static_cast<int64_t>((Engine::Clock::UtcNow() - lastReceive).TotalSeconds());
    // The service's clock may be ahead of the device's.
    return static_cast<int>(
        std::max<int64_t>(0, std::min<int64_t>(seconds / info->RefillInterval, info->AccumulateCount)));
}

}
