#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/PlayerModels.h"

namespace Lobby {

// Accounts: the profiles of players, the replies to the link with the store's sign-in, and what a player
// writes to the makers of the game.
class AccountRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Within a second of the last, OnPlayerProfile tells of ProcessedAlready.
    void PlayerProfile(int64_t oidAccount);
    static bool CanAskForProfile();

    void SubmitFeedback(const std::string& language, const std::string& feedback);

    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnPlayerProfile(const std::shared_ptr<PlayerProfileModel>& reply);
    void OnLinkGooglePlay(const LinkSocialResultModel& reply);
    void OnLinkGameCenter(const LinkSocialResultModel& reply);
    void TransferredGoogle(const DefaultResponseModel& reply);
    void OnSubmitFeedback(const DefaultResponseModel& reply);
};

}
