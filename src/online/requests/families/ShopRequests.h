#pragma once

#include "online/requests/RefreshClock.h"
#include "online/requests/RepeatedQuestion.h"
#include "online/requests/RequestFamily.h"
#include "online/requests/shop/ListManager.h"
#include "online/service/models/ShopModels.h"

namespace Common::StaticData::Reward {
struct RewardInfo;
}

namespace Lobby {

// The shop's list, purchases with gold, jewels or money, and the cards and gifts that they bring.
class ShopRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    void ShopList();
    // Once a second: when the service has said that the list changes. A refusal then is not the last word:
    // whoever bought from yesterday's list would get today's card.
    void RefreshIfDue();

    // One at a time: false when it has not gone out, and no answer will come.
    bool ShopBuy(int productId, Common::Types::PaymentType payType);
    // Through the store, which is told that it is done only when the service has accepted the receipt.
    static void ShopCashBuy(int productId);

    // Lets the player choose, or asks for the cards at once. False for a reward that offers none.
    bool ClaimCards(const Common::StaticData::Reward::RewardInfo& reward);
    void RequestReceiveProductReward(const ProductRewardModel& model);
    void RewardBuyCount(int id, std::function<void(LobbyErrors)> onDone);
    void ReceiveVipGift();

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnShopList(const std::shared_ptr<ShopListResponseModel>& reply);
    void OnShopBuy(const std::shared_ptr<ShopBuyResponseModel>& reply);
    void OnShopCashBuy(const std::shared_ptr<ShopBuyResponseModel>& reply);
    // Tells of a refusal, and answers false then.
    static bool CheckPurchase(const ShopBuyResponseModel& reply);
    void TakePurchase(const std::shared_ptr<ShopBuyResponseModel>& reply);
    void NoteWhatTheEntryHasOpened(const ShopListResponseModel& firstList);
    bool HasTheEntryOpened(const ShopHistoryItem* purchase) const;
    void OnShopBuyUnRewardOpen(int productId);
    Engine::Routine RefreshShop();

    void OnReceiveProductReward(const ProductRewardResponse& reply);
    void OnRewardBuyCount(const DefaultResponseModel& reply);
    void OnReceiveVipGift(const std::shared_ptr<VipGiftModel>& reply);

    std::optional<AchieveShop::ListManager> _listManager; // made with the first list: it reads the settings
    std::optional<std::vector<ShopHistoryItem>> _openedByTheEntry; // none before the visit's first list
    RefreshClock _refreshClock{"refresh"};
    bool _isListMissing = false;  // from the last answer; receipts go out with a list only
    bool _isListOutdated = false; // the one that was due has not come yet
    RepeatedQuestion _forTheList{10};
    Engine::RoutineHandle _refreshAfterPurchase;
    std::function<void(LobbyErrors)> _onDoneRewardBuyCount;
};

}
