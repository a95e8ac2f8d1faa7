#include "engine/platform/TcpSocket.h"

#include "engine/platform/SocketWatcher.h"

#include <fmt/format.h>

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstring>
#include <thread>

namespace Engine::Platform {
namespace {

SocketCode CodeOf(int error) {
    constexpr std::pair<int, SocketCode> codes[] = {
        {0, SocketCode::Success},
        {EACCES, SocketCode::AccessDenied},
        {EMFILE, SocketCode::TooManySockets},
        {EAGAIN, SocketCode::WouldBlock},
        {EINTR, SocketCode::WouldBlock},
        {EAFNOSUPPORT, SocketCode::FamilyNotSupported},
        {EADDRNOTAVAIL, SocketCode::AddressNotAvailable},
        {ENETDOWN, SocketCode::NetworkDown},
        {ENETUNREACH, SocketCode::NetworkUnreachable},
        {ECONNABORTED, SocketCode::ConnectionAborted},
        {ECONNRESET, SocketCode::ConnectionReset},
        {ENOTCONN, SocketCode::NotConnected},
        {EPIPE, SocketCode::ShutDown},
        {ETIMEDOUT, SocketCode::TimedOut},
        {ECONNREFUSED, SocketCode::ConnectionRefused},
        {EHOSTUNREACH, SocketCode::HostUnreachable},
    };
    const auto found = std::ranges::find(codes, error, &std::pair<int, SocketCode>::first);
    return found != std::end(codes) ? found->second : SocketCode::Other;
}

using AddressList = std::unique_ptr<addrinfo, decltype(&freeaddrinfo)>;

AddressList FindAddresses(const std::string& host, const char* port, int flags) {
    const addrinfo wanted{.ai_flags = flags, .ai_family = AF_UNSPEC, .ai_socktype = SOCK_STREAM};
    addrinfo* first = nullptr;
    if (const int error = getaddrinfo(host.c_str(), port, &wanted, &first); error != 0)
        throw SocketError(fmt::format("The host \"{}\" is not found: {}", host, gai_strerror(error)),
                          SocketCode::HostNotFound);
    return {first, &freeaddrinfo};
}

}

std::vector<HostAddress> LookUpHost(const std::string& host) {
    std::vector<HostAddress> addresses;
    const AddressList found = FindAddresses(host, nullptr, 0);
    for (const addrinfo* entry = found.get(); entry != nullptr; entry = entry->ai_next) {
        char text[NI_MAXHOST];
        if (getnameinfo(entry->ai_addr, entry->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST) !=
            0)
            continue;
        HostAddress address{entry->ai_family == AF_INET6 ? AddressFamily::IPv6 : AddressFamily::IPv4, text};
        if (std::ranges::find(addresses, address) == addresses.end())
            addresses.push_back(std::move(address));
    }
    return addresses;
}

Task<std::vector<HostAddress>> LookUpHostAsync(std::string host) {
    const Task<std::vector<HostAddress>> task;
    std::thread([task, host = std::move(host)] {
        std::vector<HostAddress> addresses;
        try {
            addresses = LookUpHost(host);
        } catch (const SocketError&) { // the log may be gone by now
        }
        task.Complete(std::move(addresses));
    }).detach();
    return task;
}

struct TcpSocket::State : std::enable_shared_from_this<State> {
    // The number is given back only when nothing waits on it any more, so that it never names a stranger.
    explicit State(int number) : Number(number) {}
    State(const State&) = delete;
    ~State() { close(Number); }

    // What the socket has to complain of. That ends the connection.
    SocketCode TakeError() {
        int error = 0;
        socklen_t size = sizeof error;
        getsockopt(Number, SOL_SOCKET, SO_ERROR, &error, &size);
        return Note(CodeOf(error));
    }
    SocketCode Note(SocketCode code) {
        if (code != SocketCode::Success && code != SocketCode::WouldBlock) {
            IsConnected = false;
            SocketCode none = SocketCode::Success;
            Failure.compare_exchange_strong(none, code);
        }
        return code;
    }
    // What has arrived comes before any failure, also one that a send has met since.
    SocketCode LookForBytes() {
        std::byte first;
        const ssize_t count = recv(Number, &first, sizeof first, MSG_PEEK);
        if (count < 0)
            return Note(CodeOf(errno));
        // Only the other side's orderly end makes a send the first to fail so.
        const SocketCode failure = Failure; // a send may fail at any moment
        const bool isStreamWhole = count > 0 || failure == SocketCode::ShutDown;
        return isStreamWhole ? SocketCode::Success : failure;
    }
    Transfer Result(ssize_t bytes) {
        return bytes >= 0 ? Transfer{size_t(bytes)} : Transfer{0, Note(CodeOf(errno))};
    }
    Transfer Send(std::span<const std::byte> bytes) {
        return Result(send(Number, bytes.data(), bytes.size(), MSG_NOSIGNAL));
    }

    // Tries `attempt` whenever the socket is ready, until it gives anything but WouldBlock.
    void Await(short events, std::function<SocketCode(State&)> attempt, Completion done) {
        SocketWatcher::Watch(
            Number, events,
            [self = shared_from_this(), attempt = std::move(attempt), done = std::move(done)] {
                const SocketCode code = self->IsClosed ? SocketCode::Aborted : attempt(*self);
                if (code != SocketCode::WouldBlock)
                    done(code);
                return code != SocketCode::WouldBlock;
            });
    }

    const int Number;
    std::atomic<bool> IsConnected = false;
    std::atomic<bool> IsClosed = false;
    std::atomic<SocketCode> Failure = SocketCode::Success; // the first, which the system tells only once
};

TcpSocket::TcpSocket(AddressFamily family) {
    const int number = socket(family == AddressFamily::IPv6 ? AF_INET6 : AF_INET,
                              SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (number < 0) {
        const int error = errno;
        throw SocketError(fmt::format("No socket can be made: {}", std::strerror(error)), CodeOf(error));
    }
    _state = std::make_shared<State>(number);
    const int on = 1; // messages are small and each is waited for
    setsockopt(number, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
}

TcpSocket::~TcpSocket() {
    Close();
}

void TcpSocket::ConnectAsync(const HostAddress& address, int port, Completion done) {
    if (port < 0 || port > 65535)
        throw ArgumentError(fmt::format("There is no port {}", port));
    const AddressList target =
        FindAddresses(address.Text, std::to_string(port).c_str(), AI_NUMERICHOST | AI_NUMERICSERV);
    const bool hasBegun =
        connect(_state->Number, target->ai_addr, target->ai_addrlen) == 0 || errno == EINPROGRESS;
    const SocketCode refusal = hasBegun ? SocketCode::Success : CodeOf(errno);
    // One that was refused at once counts as ready.
    const auto finish = [refusal](State& state) {
        const SocketCode code = refusal != SocketCode::Success ? state.Note(refusal) : state.TakeError();
        state.IsConnected = code == SocketCode::Success;
        return code;
    };
    _state->Await(POLLOUT, finish, std::move(done));
}

bool TcpSocket::IsConnected() const {
    return _state->IsConnected && !_state->IsClosed;
}

void TcpSocket::WhenReadable(Completion done) {
    _state->Await(POLLIN, &State::LookForBytes, std::move(done));
}

TcpSocket::Transfer TcpSocket::Receive(std::span<std::byte> into) {
    if (_state->IsClosed)
        return {0, SocketCode::NotConnected};
    return _state->Result(recv(_state->Number, into.data(), into.size(), 0));
}

TcpSocket::Transfer TcpSocket::Send(std::span<const std::byte> bytes) {
    return _state->IsClosed ? Transfer{0, SocketCode::NotConnected} : _state->Send(bytes);
}

void TcpSocket::SendAsync(std::vector<std::byte> bytes, Completion done) {
    auto sendRest = [bytes = std::move(bytes), sent = size_t(0)](State& state) mutable {
        const Transfer part = state.Send(std::span(bytes).subspan(sent));
        sent += part.Bytes;
        return part.Code == SocketCode::Success && sent < bytes.size() ? SocketCode::WouldBlock : part.Code;
    };
    _state->Await(POLLOUT, std::move(sendRest), std::move(done));
}

void TcpSocket::Close() {
    // Also makes it ready for all that waits, a connect included.
    if (!_state->IsClosed.exchange(true))
        shutdown(_state->Number, SHUT_RDWR);
}

}
