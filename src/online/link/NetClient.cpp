/*
 * Connects the battle to the game server and passes its messages to a channel. Connect closes what
 * was there, looks the host up and, once the addresses are known, builds a channel whose handlers
 * are the frame decoder and then the dispatcher. The attempt's task is shared with the channel,
 * which completes it; closing or a failure on the way completes it with Fail. Cleanup and
 * CloseSocket differ in that the second also makes the dispatcher forget what waits.
 */
#include "online/link/NetClient.h"

#include "foundation/core/Debug.h"
#include "online/link/channel/Channel.h"
#include "online/link/channel/FrameDecoder.h"
#include "online/link/dispatch/MessageDispatcher.h"

#include <algorithm>

namespace Net {
namespace {

using Engine::Platform::AddressFamily;
using Engine::Platform::HostAddress;

// IPv6 where the network has it: the system names first what can be reached.
AddressFamily ChooseFamily(const std::vector<HostAddress>& addresses) {
    // An empty list gives IPv4, for which OnlyAddress then finds nothing, and the channel fails
    // the attempt.
    return addresses.empty() ? AddressFamily::IPv4 : addresses.front().Family;
}

std::optional<HostAddress> OnlyAddress(const std::vector<HostAddress>& addresses, AddressFamily family) {
    // Two addresses of the chosen family give none, just as no address does. One IPv6 and three
    // IPv4 addresses with IPv6 in front give the IPv6 one.
    if (std::ranges::count(addresses, family, &HostAddress::Family) != 1)
        return std::nullopt;
    return *std::ranges::find(addresses, family, &HostAddress::Family);
}

}

std::shared_ptr<NetClient> NetClient::Create(const std::shared_ptr<IDispatcher>& dispatcher,
                                             HostLookUp lookUp) {
    auto supported = std::dynamic_pointer_cast<MessageDispatcher>(dispatcher);
    if (supported == nullptr)
        throw Engine::NotSupportedError("only supported messageDispatcher");
    return std::shared_ptr<NetClient>(new NetClient(std::move(supported), std::move(lookUp)));
}

NetClient::NetClient(std::shared_ptr<MessageDispatcher> dispatcher, HostLookUp lookUp)
    : _dispatcher(std::move(dispatcher)), _lookUp(std::move(lookUp)) {}

NetClient::~NetClient() {
    // Whoever still waits for the attempt gets an answer; one that has already ended keeps its
    // result.
    _attempt.TryComplete(ConnectResult::Fail);
}

void NetClient::Send(const Common::Protocol::Message& message, bool flush) {
    const std::string_view name = Common::Protocol::NameOf(message);
    if (!IsConnected()) {
        Debug::FilterLog("NM", fmt::format(">>>>> Channel is not activated yet. message send failed {} : {}",
                                           name, Common::Protocol::ToText(message)));
        return;
    }
    Debug::FilterLog("NM", fmt::format(">>>>>{}", name));
    // Writing only queues the message. With flush false it stays in the channel until a later
    // flush, so several can leave together.
    _channel->WriteAsyncMessage(message);
    if (flush)
        _channel->Flush();
}

Engine::Task<ConnectResult> NetClient::Connect(const std::string& host, int port) {
    // Ends the attempt before this one with Fail, so an address still being looked up for it is
    // ignored when it comes.
    CloseSocket();
    _channel.reset(); // its thread must have ended before the dispatcher joins another chain
    // A new task, because the old one has ended and cannot be completed again.
    _attempt = {};
    const Engine::Task<Addresses> found = _lookUp(host);
    // The look-up may outlast this client, so it holds a weak pointer. It also keeps the attempt
    // it belongs to: by the time it ends, `_attempt` may be that of a later Connect.
    found.Then([weak = weak_from_this(), attempt = _attempt, found, port] {
        if (const auto self = weak.lock(); self != nullptr && !attempt.IsEnded())
            self->ConnectTo(found.Get(), port);
    });
    return _attempt;
}

void NetClient::ConnectTo(const Addresses& addresses, int port) {
    // A socket that cannot be made becomes a failed attempt, as nobody up the call would catch the
    // error.
    try {
        const AddressFamily family = ChooseFamily(addresses);
        MakeChannel(family);
        _channel->ConnectAsync(OnlyAddress(addresses, family), port);
    } catch (const Engine::Error& error) {
        Debug::LogWarning(error.what());
        _attempt.TryComplete(ConnectResult::Fail);
    }
}

void NetClient::MakeChannel(AddressFamily family) {
    _channel = std::make_unique<Channel>(_attempt);
    // The order counts: the first handler gets the raw bytes, so the decoder must stand before the
    // dispatcher.
    _channel->RegisterChannelHandler(std::make_shared<FrameDecoder>());
    _channel->RegisterChannelHandler(_dispatcher);
    _channel->InitChannel(family);
}

Engine::Task<> NetClient::Cleanup() {
    if (_channel == nullptr) {
        Debug::LogError("_channel is null ");
        return Engine::CompletedTask();
    }
    // An error is put into the task, so the caller finds it where it waits and not at the call.
    try {
        return _channel->Close();
    } catch (...) {
        const Engine::Task<> failed;
        failed.TryFail(std::current_exception());
        return failed;
    }
}

Engine::Task<> NetClient::CloseSocket() {
    _attempt.TryComplete(ConnectResult::Fail); // an address that comes after this is not used
    if (_channel != nullptr)
        _channel->CloseSocket();
    // After the channel, whose thread has ended by now and can add nothing more.
    _dispatcher->ForgetWaiting();
    return Engine::CompletedTask();
}

bool NetClient::IsConnected() const {
    return _channel != nullptr && _channel->IsConnected();
}

}
