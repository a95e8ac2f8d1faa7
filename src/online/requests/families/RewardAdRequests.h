#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/ShopModels.h"

namespace Lobby {

// What a watched advertisement pays, and when the next one will. Whoever shows them tells the service; its
// answer comes here.
class RewardAdRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Answers from what is known as long as no new reward can have come.
    void StatusAds();
    static void OnAdClosed();
    static void OnFailToLoadAd(const std::string& message);

    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnStatusAds(const std::shared_ptr<StatusAdsModel>& reply);
    void OnRewardAds(const std::shared_ptr<RewardAdsModel>& reply);
};

}
