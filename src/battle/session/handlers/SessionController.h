#pragma once

#include "battle/session/handlers/MessageController.h"

namespace Net {

// Once the server knows who we are, asks it for the battle that the lobby chose; and ends the connection when
// the server says that it is of no use any more.
class SessionController final : public MessageController {
public:
    using MessageController::MessageController;

    const MessageHandlers& GetMessageHandlers() const;

    // How far the device's clock is ahead of the server's.
    static float UtcDiffSeconds(int64_t utcServerTime);

private:
    void OnSessionOpen(const Wire::AuthResponse& response);
    void OnSessionClosed(const Wire::SessionClosed& closed);
    void RequestBattle();
    void JoinReservedMatch();
};

}
