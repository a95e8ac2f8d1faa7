#pragma once

#include "engine/platform/TcpSocket.h"
#include "online/link/INetSender.h"

#include <functional>
#include <memory>

namespace Net {

class Channel;
class IDispatcher;
class MessageDispatcher;

// Speaks to the game server over TCP. Every Connect makes a new channel; all of them feed the one dispatcher.
class NetClient final : public INetSender, public std::enable_shared_from_this<NetClient> {
public:
    using Addresses = std::vector<Engine::Platform::HostAddress>;
    using HostLookUp = std::function<Engine::Task<Addresses>(const std::string& host)>;

    // Throws NotSupportedError for anything but a MessageDispatcher.
    static std::shared_ptr<NetClient> Create(const std::shared_ptr<IDispatcher>& dispatcher,
                                             HostLookUp lookUp = Engine::Platform::LookUpHostAsync);
    ~NetClient() override;

    void Send(const Common::Protocol::Message& message, bool flush = true) override;
    Engine::Task<ConnectResult> Connect(const std::string& host, int port) override;
    Engine::Task<> Cleanup() override;
    Engine::Task<> CloseSocket() override;
    bool IsConnected() const override;

private:
    NetClient(std::shared_ptr<MessageDispatcher> dispatcher, HostLookUp lookUp);

    void ConnectTo(const Addresses& addresses, int port);
    void MakeChannel(Engine::Platform::AddressFamily family);

    std::shared_ptr<MessageDispatcher> _dispatcher;
    HostLookUp _lookUp;
    Engine::Task<ConnectResult> _attempt; // the last one
    std::unique_ptr<Channel> _channel;    // none until the address is known
};

}
