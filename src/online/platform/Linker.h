#pragma once

#include "foundation/core/SingletonComponent.h"

#include <functional>

namespace Social {

class IGamesService;

// Signs the player in to the store's games service and asks the lobby service to link the two accounts. The
// answer to that goes to AccountLinkController.
class Linker final : public Foundation::SingletonComponent<Linker> {
public:
    // Its name is also the key under which the settings hold the linked player's id.
    enum class LinkType { GooglePlay, GameCenter };
    enum class LinkErrors { Success, Fail, IdIsEmpty, IdTokenIsEmpty, LinkedAlready };
    using Callback = std::function<void(bool success)>;

    // Without `isRequestToServer` only a linked player is signed in; `isAuto` spares one who has refused
    // before. The callback is always called, once. For a link, success means that the request is on its way.
    void Authenticate(bool isRequestToServer, bool isAuto, bool isRetry = false, Callback callback = nullptr);
    // The player is not asked to sign in again unless they ask for it.
    void SignOut();

    static bool IsLinked();
    // Forgets the link on this device, and signs out.
    void Unlink();

    // A practice one until the program or a test names another.
    std::shared_ptr<IGamesService> Service;

protected:
    void Init() override;
    void Paused(bool paused) override;

private:
    struct Attempt {
        bool IsRequestToServer;
        bool IsAuto;
        bool IsRetry;
        Callback Done;
    };

    void Finish(const Attempt& attempt, bool success, const std::string& message);
    LinkErrors OnGooglePlayAuthenticate(bool success, const std::string& message,
                                        bool isRequestToServer) const;

    bool _prevLinkedState = false; // signed in when the app was paused
};

}
