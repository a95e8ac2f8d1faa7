#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/models/ShopModels.h"

namespace Lobby {

// The small requests: the profiles of players, rewarded advertisements, the link to the store's sign-in,
// feedback, skipping the story's lessons, and the way to the chat. Ads and sign-in send their own requests;
// the replies come here.
class AccountRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Within a second of the last, OnPlayerProfile tells of ProcessedAlready.
    void PlayerProfile(int64_t oidAccount);
    static bool CanAskForProfile();

    // Answers from what is known as long as no new reward can have come.
    void StatusAds();
    static void OnAdClosed();
    static void OnFailToLoadAd(const std::string& message);

    void SubmitFeedback(const std::string& language, const std::string& feedback);
    void AllSkipStoryModeTutorial();
    // One caller waits at a time. The reply may be an error.
    void GetParleyChatInfo(std::function<void(const GetParleyChatInfoModel&)> doneCallback);

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnPlayerProfile(const std::shared_ptr<PlayerProfileModel>& reply);
    void OnStatusAds(const std::shared_ptr<StatusAdsModel>& reply);
    void OnRewardAds(const std::shared_ptr<RewardAdsModel>& reply);
    void OnLinkGooglePlay(const LinkSocialResultModel& reply);
    void OnLinkGameCenter(const LinkSocialResultModel& reply);
    void TransferredGoogle(const DefaultResponseModel& reply);
    void OnSubmitFeedback(const DefaultResponseModel& reply);
    void OnAllSkipStoryModeTutorial(const SkipTutorialRewardModel& reply);
    void OnGetParleyChatInfo(const GetParleyChatInfoModel& reply);

    std::function<void(const GetParleyChatInfoModel&)> _onChatInfo;
};

}
