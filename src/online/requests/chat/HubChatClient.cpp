#include "online/requests/chat/HubChatClient.h"

#include "engine/base/Contains.h"
#include "engine/base/NumberText.h"
#include "engine/platform/TcpSocket.h"
#include "online/requests/chat/HubLine.h"

#include <atomic>
#include <optional>
#include <utility>

namespace Social {

using Engine::Platform::HostAddress;
using Engine::Platform::SocketCode;
using Engine::Platform::SocketError;
using Kind = HubLine::Kind;

namespace {

// A flood waits in the system, and comes over many frames.
constexpr size_t mostBytesOfAFrame = 32 * 1024;
constexpr size_t mostUnsent = 4 * HubLine::MostBytes;

}

struct HubChatClient::Link {
    Link(std::string host, int port)
        : Addresses(Engine::Platform::LookUpHostAsync(std::move(host))), Port(port) {}

    // All three throw SocketError at the connection's end. The first does nothing before the address is
    // there, nor once the socket is.
    void Open();
    void Flush();
    std::vector<HubLine> Receive();
    bool IsOpen() const { return *Outcome == SocketCode::Success; }

    Engine::Task<std::vector<HostAddress>> Addresses;
    int Port;
    std::optional<Engine::Platform::TcpSocket> Socket;
    // Of the attempt to connect; the thread that watches the sockets sets it.
    std::shared_ptr<std::atomic<SocketCode>> Outcome =
        std::make_shared<std::atomic<SocketCode>>(SocketCode::WouldBlock);
    std::string Unsent;
    std::string Received;
    std::vector<std::string> Channels;
};

void HubChatClient::Link::Open() {
    if (Socket || !Addresses.IsEnded())
        return;
    if (Addresses.Get().empty())
        throw SocketError("The hub's host is not found", SocketCode::HostNotFound);
    const HostAddress address = Addresses.Get().front();
    Socket.emplace(address.Family);
    Socket->ConnectAsync(address, Port, [outcome = Outcome](SocketCode code) { *outcome = code; });
}

void HubChatClient::Link::Flush() {
    if (!IsOpen() || Unsent.empty())
        return;
    const auto sent = Socket->Send(std::as_bytes(std::span(Unsent)));
    Unsent.erase(0, sent.Bytes);
    if ((sent.Code != SocketCode::Success && sent.Code != SocketCode::WouldBlock) ||
        Unsent.size() > mostUnsent)
        throw SocketError("The hub takes nothing more", sent.Code);
}

std::vector<HubLine> HubChatClient::Link::Receive() {
    if (const SocketCode outcome = *Outcome; outcome == SocketCode::WouldBlock)
        return {};
    else if (outcome != SocketCode::Success)
        throw SocketError("The hub cannot be reached", outcome);

    char bytes[mostBytesOfAFrame];
    const auto read = Socket->Receive(std::as_writable_bytes(std::span(bytes)));
    if (read.Code == SocketCode::WouldBlock)
        return {};
    if (read.Bytes == 0)
        throw SocketError("The hub has hung up", read.Code);

    std::string_view rest = Received.append(bytes, read.Bytes);
    std::vector<HubLine> lines;
    while (auto line = HubLine::Take(rest))
        lines.push_back(std::move(*line));
    Received.erase(0, Received.size() - rest.size());
    return lines;
}

HubChatClient::HubChatClient() = default;
HubChatClient::~HubChatClient() = default;

void HubChatClient::Connect(const std::string& appId, const std::string& version, const std::string& userId) {
    _link = nullptr;
    _isEndUnreported = false;
    try {
        const size_t slash = appId.find('/'), colon = appId.rfind(':', slash);
        if (slash == std::string::npos || colon == std::string::npos)
            throw Engine::FormatError("The application id names no hub");
        const auto port = Engine::ParseInteger(appId.substr(colon + 1, slash - colon - 1), 1, UINT16_MAX);
        _link = std::make_shared<Link>(appId.substr(0, colon), int(port));
        Send({.Is = Kind::Hello, .User = userId, .Text = appId.substr(slash + 1)});
    } catch (const Engine::Error& error) {
        _failure = error.what();
        _isEndUnreported = true;
    }
}

void HubChatClient::Disconnect() {
    _isEndUnreported |= std::exchange(_link, nullptr) != nullptr;
}

void HubChatClient::Service(IChatListener& listener) {
    std::vector<HubLine> lines;
    try {
        if (_link != nullptr) {
            _link->Open();
            _link->Flush();
            lines = _link->Receive();
        }
    } catch (const Engine::Error& error) {
        _failure = error.what();
        Disconnect();
    }
    if (!_failure.empty())
        listener.DebugReturn(Engine::Log::Level::Warning, std::exchange(_failure, {}));
    if (std::exchange(_isEndUnreported, false))
        listener.OnDisconnected();
    Report(lines, listener);
}

// Texts that follow each other on one channel are one report. The listener may end the connection in any.
void HubChatClient::Report(const std::vector<HubLine>& lines, IChatListener& listener) {
    const auto link = _link;
    for (auto line = lines.begin(); line != lines.end() && _link == link;) {
        const HubLine& first = *line;
        std::vector<std::string> senders, texts;
        for (; line != lines.end() && line->Is == Kind::Publish && line->Channel == first.Channel; ++line) {
            senders.push_back(line->User);
            texts.push_back(line->Text);
        }
        if (!texts.empty()) {
            listener.OnGetMessages(first.Channel, senders, texts);
            continue;
        }
        ++line;
        if (first.Is == Kind::Hello)
            listener.OnConnected();
        else if (first.Is == Kind::Subscribe)
            listener.OnSubscribed({first.Channel});
        else if (first.Is == Kind::Status)
            listener.OnStatusUpdate(first.User, first.Number);
    }
}

void HubChatClient::Send(const HubLine& line) try {
    const std::string bytes = line.Write();
    if (bytes.size() > HubLine::MostBytes) {
        _failure = "A message is too long to be sent";
    } else if (_link != nullptr) {
        _link->Unsent += bytes;
        _link->Flush();
    }
} catch (const SocketError& error) {
    _failure = error.what();
    Disconnect();
}

void HubChatClient::Subscribe(const std::string& channel, int historyLength) {
    if (_link != nullptr)
        _link->Channels.push_back(channel);
    Send({.Is = Kind::Subscribe, .Channel = channel, .Number = historyLength});
}

bool HubChatClient::HasChannel(const std::string& channel) const {
    return _link != nullptr && Engine::Contains(_link->Channels, channel);
}

// The hub has no web hook to forward to.
void HubChatClient::Publish(const std::string& channel, const std::string& text, bool forwardAsWebHook) {
    Send({.Is = Kind::Publish, .Channel = channel, .Text = text});
}

void HubChatClient::SetOnlineStatus(int status) {
    Send({.Is = Kind::Status, .Number = status});
}

void HubChatClient::AddFriends(const std::vector<std::string>& users) {
    Send({.Is = Kind::Friends, .Users = users});
}

}
