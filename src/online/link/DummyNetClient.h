/*
 * Stands where a battle expects a sender, but opens no socket and drops what it is given. Its
 * tasks need no network to end, so code that waits for them goes on.
 */
#pragma once

#include "online/link/INetSender.h"

namespace Net {

// The sender of a replay: always connected, and nothing leaves.
class DummyNetClient final : public INetSender {
public:
    void Send(const Common::Protocol::Message& message, bool flush = true) override {}
    Engine::Task<ConnectResult> Connect(const std::string& host, int port) override {
        const Engine::Task<ConnectResult> connected;
        // Completed before it is returned: whoever waits for it finds the success at once.
        connected.Complete(ConnectResult::Success);
        return connected;
    }
    Engine::Task<> Cleanup() override { return Engine::Delay(0); }
    Engine::Task<> CloseSocket() override { return Engine::Delay(0); }
    bool IsConnected() const override { return true; }
};

}
