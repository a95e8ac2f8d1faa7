#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/PlayerModels.h"

namespace Lobby {

// Checks and changes the player's name. The change from the name that an account is born with is free.
class NicknameRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Tells the player what is wrong with it, if anything is.
    bool OnCheckChangeNickName(const std::string& nickName) const;
    void ChangeNickname(const std::string& prevNick, const std::string& nick);

    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnChangeNickname(const std::shared_ptr<ChangeNicknameModel>& reply);

    bool _isFirstChange = false; // the one in flight
};

}
