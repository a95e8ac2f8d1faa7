#pragma once

#include "engine/routine/Task.h"
#include "online/link/ConnectResult.h"
#include "protocol/Messages.h"

#include <string>

namespace Net {

// The battle's way to the game server. Main thread only.
class INetSender {
public:
    virtual ~INetSender() = default;

    // Without a connection the message is logged and dropped. One whose fields all have their defaults is not
    // sent. Throws SocketError when the connection breaks under it.
    virtual void Send(const Common::Protocol::Message& message, bool flush = true) = 0;
    // One attempt, on a new connection. It may never end: bound it with a time-out.
    virtual Engine::Task<ConnectResult> Connect(const std::string& host, int port) = 0;
    // Closes the connection. What has arrived is still handled.
    virtual Engine::Task<> Cleanup() = 0;
    // Gives the connection up; the handlers hear nothing more of it, not even what has arrived and waits.
    virtual Engine::Task<> CloseSocket() = 0;
    virtual bool IsConnected() const = 0;
};

}
