#pragma once

#include "online/service/models/DeckModels.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/RewardInfo.h"

// The shop, rewarded advertisements and the VIP gift.
namespace Lobby {

// One offer of the shop.
struct ShopListItem {
    int Id = 0;
    int ProductId = 0;
    Common::Types::ShopTabType TabType{};
    Common::Types::ShopListProductType ProductType{};
    Common::Types::ShopListDisplayType DisplayType{};
    Common::Types::ShopListGrade Grade{};
    std::vector<Common::StaticData::Shop::PrerequisiteProduct> PrerequisiteProducts;
    int MinTier = 0;
    int MaxTier = 0;
    int Order = 0;
    bool Permanent = false;
    std::vector<int> Events;
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    int DisplayTime = 0; // minutes from its start
    int ResetTime = 0;   // minutes from its start until it renews; 0 for never
    bool IsRenew = false;
    std::string Description;
};

struct ShopHistoryItem {
    int numProductId = 0;
    int numBuyCount = 0;
    Engine::DateTime dtmUpdated;
};

struct BuyCountRewardModel {
    int Id = 0;
};

struct ShopListResponseModel : DefaultResponseModel {
    // Null for a product that was never bought.
    ShopHistoryItem* HistoryOf(int productId) const;

    using Offers = std::vector<std::shared_ptr<ShopListItem>>;
    std::shared_ptr<Offers> List; // none when the reply does not tell; an empty one is an empty shop
    std::vector<std::shared_ptr<ShopHistoryItem>> Histories;
    std::map<int, std::vector<Common::StaticData::Reward::CardInfo>>
        DailyCycleRewards; // the cards of each day
    std::vector<BuyCountRewardModel> EarnedBuyCountRewards;
    int64_t RefreshSecond = 0; // until the next refresh; below 1 none is due
};

// All numbers are totals after the purchase.
struct ShopBuyResponseModel : DefaultResponseModel {
    int ListId = 0;
    int ProductId = 0;
    std::shared_ptr<ShopHistoryItem> History;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    int CubePiece = 0;
    int Elixir = 0;
    Lobby::ProgressChanges ProgressChanges;
    std::shared_ptr<DynamicInfoModel> DynamicInfo;
    bool IsSendMail = false; // the goods went to the mail box
};

// Asks for the cards of a reward.
struct ProductRewardModel {
    int RewardId = 0;
    std::vector<int> SelectMonsters; // those that the player has picked, where there is a choice
};

struct ProductRewardResponse : DefaultResponseModel {
    int RewardId = 0;
    std::vector<std::shared_ptr<MonsterPellixModel>> Pellixes;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    int TotalCardOverflowGold = 0;
    int PrivateCDP = 0;
};

struct StatusAdsModel : DefaultResponseModel {
    Engine::DateTime LastReceive; // the minimum for never
};

struct RewardAdsModel : DefaultResponseModel {
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    Lobby::ProgressChanges ProgressChanges;
    Engine::DateTime LastReceive;
};

struct VipGiftModel : DefaultResponseModel {
    std::shared_ptr<DailyRewardInfoModel> DailyReward;
    std::shared_ptr<NumericPlayerInfoModel> NumericPlayerInfo;
    Lobby::ProgressChanges ProgressChanges;
};

namespace AdsHelper {
// How many rewards have piled up since the last was taken; one for a player who never took any.
int CalculateRewardableCount(Engine::DateTime lastReceive);
}

// Older forms, which no path answers with today.

struct PeriodicShopItem {
    int Id = 0;
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    Engine::DateTime DisplayTime;
    Engine::DateTime ResetTime;
    bool IsRenew = false;
};

}
