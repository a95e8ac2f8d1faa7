#pragma once

#include "foundation/core/SingletonComponent.h"
#include "lobby/shop/ads/AdsService.h"

namespace Ads {

// Shows a rewarded advertisement, and tells the lobby service when the player has earned the reward; that
// grants it. The screens hear OnRewardAds and OnCloseAds.
class RewardAdManager final : public Foundation::SingletonComponent<RewardAdManager> {
public:
    // Once it has loaded, if the player is still there. False when this build has no advertisements: nothing
    // follows then.
    bool ShowAds();

    // In place of the practice one.
    void UseService(std::unique_ptr<IAdsService> service);

protected:
    void Init() override;

private:
    void CreateRewardAd();
    template <class... Arguments>
    std::function<void(Arguments...)> OnMainThread(void (RewardAdManager::*reaction)(Arguments...));

    void OnLoaded();
    void OnOpening();
    void OnRewardEarned(std::string type, double amount);
    void OnClosed();
    void OnFailedToLoad(std::string message);
    void OnFailedToShow(std::string message);

    std::unique_ptr<IAdsService> _service;
    std::unique_ptr<IRewardedAd> _rewardedAd; // a fresh one after each that has closed
    std::string _unitId;
    bool _isLoading = false;
};

}
