#pragma once

#include "engine/base/Errors.h"
#include "engine/routine/Task.h"

#include <cstddef>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine::Platform {

// The same numbers on every platform: they go into logs and statistics.
enum class SocketCode {
    Other = -1,
    Success = 0,
    Aborted = 995, // the socket was closed while the operation waited
    AccessDenied = 10013,
    TooManySockets = 10024,
    WouldBlock = 10035,
    FamilyNotSupported = 10047,
    AddressNotAvailable = 10049,
    NetworkDown = 10050,
    NetworkUnreachable = 10051,
    ConnectionAborted = 10053,
    ConnectionReset = 10054,
    NotConnected = 10057,
    ShutDown = 10058,
    TimedOut = 10060,
    ConnectionRefused = 10061,
    HostUnreachable = 10065,
    HostNotFound = 11001,
};

class SocketError : public Error {
public:
    SocketError(const std::string& message, SocketCode code) : Error(message), _code(code) {}
    SocketCode Code() const { return _code; }

private:
    SocketCode _code;
};

enum class AddressFamily { IPv4 = 2, IPv6 = 23 };

struct HostAddress {
    AddressFamily Family;
    std::string Text; // "127.0.0.1"
    friend bool operator==(const HostAddress&, const HostAddress&) = default;
};

// Each address of the host once, those first that this network can reach. Blocks while it asks; throws
// SocketError when there is none.
std::vector<HostAddress> LookUpHost(const std::string& host);
// The same on a thread of its own, as a bad network can take many seconds for it. Ends with none where the
// other throws. Nobody waits for that thread, not even the end of the program.
Task<std::vector<HostAddress>> LookUpHostAsync(std::string host);

// One TCP connection that never blocks and may be used from any thread. What has to wait ends with exactly
// one call of its completion, always on the one thread that watches all sockets: hand the work on from there.
class TcpSocket {
public:
    using Completion = std::function<void(SocketCode)>;
    struct Transfer {
        size_t Bytes = 0;
        SocketCode Code = SocketCode::Success;
    };

    explicit TcpSocket(AddressFamily family); // throws SocketError
    ~TcpSocket();                             // closes
    TcpSocket(const TcpSocket&) = delete;
    TcpSocket& operator=(const TcpSocket&) = delete;

    void ConnectAsync(const HostAddress& address, int port, Completion done);
    // From a successful connect until an error or Close.
    bool IsConnected() const;

    // Ends when there is something to receive, be it the end of the stream. The connection's error comes only
    // after all that has arrived.
    void WhenReadable(Completion done);
    // What is there; success with no bytes is the end of the stream.
    Transfer Receive(std::span<std::byte> into);

    // As much as the system takes now.
    Transfer Send(std::span<const std::byte> bytes);
    // All of it, however long that takes. Send nothing else meanwhile.
    void SendAsync(std::vector<std::byte> bytes, Completion done);

    // What was sent still leaves. Twice is fine.
    void Close();

private:
    struct State;
    std::shared_ptr<State> _state; // shared with the operations that wait
};

}
