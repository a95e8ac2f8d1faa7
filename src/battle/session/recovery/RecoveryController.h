#pragma once

#include "battle/session/handlers/MessageController.h"

namespace Net {

// Watches the connection with pings, and gives up one that has fallen silent.
class RecoveryController final : public MessageController {
public:
    explicit RecoveryController(ArenaSession& session);

    const MessageHandlers& GetMessageHandlers() const;

private:
    void OnPingSend(int64_t serial);
    void Ping(const Wire::Ping& echo);
    void OnInvalidPingState();
    void OnPlayerSyncInfo(const Wire::PlayerSyncInfo& info);
};

}
