#pragma once

#include "engine/routine/Routine.h"
#include "foundation/util/ServerAddress.h"
#include "online/link/INetSender.h"

#include <optional>

namespace App {
class ServerSelector;
}

namespace Net {

// The session's connection to the game server, as its controllers share it.
class ServerLink {
public:
    explicit ServerLink(std::shared_ptr<INetSender> client) : Client(std::move(client)) {}

    const std::shared_ptr<INetSender> Client;
    // From the loss of the connection until the battle has caught up again.
    bool IsReconnecting = false;

    // That of the battle which the lobby chose. None while the lobby service has named none.
    static std::optional<Foundation::HostEntity> FindGameServer(const App::ServerSelector& selector);

    bool IsConnected() const { return Client->IsConnected(); }
    // One attempt of at most two seconds. `result` stays Undefined when that time ran out.
    Engine::Routine Connect(Foundation::HostEntity server, ConnectResult& result);
    void SendWhoAmI();

    // Flushed at once. Without a connection it is logged and dropped.
    void Send(const Common::Protocol::Message& message);
    // For what is of no use later: false, and nothing is sent, unless the battle is live.
    bool SendIfLive(const Common::Protocol::Message& message);
    // The same for a request that is kept for resending; the player is told when the connection is down.
    bool SendReserved(const Common::Protocol::Message& message);
    // True when the connection is down; the player hears of it by this trigger of ReconnectMessageBox.
    bool TellIfDown(void (*trigger)()) const;
};

}
