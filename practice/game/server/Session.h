#pragma once

#include "foundation/shared/Types.h"
#include "practice/game/server/Faults.h"
#include "practice/sockets/Connection.h"
#include "protocol/Messages.h"

#include <deque>
#include <functional>
#include <memory>

namespace Practice::Game {

class Match;

// One client's connection: its frames in both directions, with the faults that strike them, and the seat that
// it speaks for.
class Session {
public:
    using Handler = std::function<void(const Common::Protocol::Message&)>;

    Session(std::unique_ptr<Connection> connection, Faults& faults, double now);

    // Hands on each request that has arrived. What is no request is logged and skipped; a stream that can no
    // longer be cut into frames is ended, and so is one whose pings have stopped.
    void Poll(double now, const Handler& handle);
    // A control message, which no log holds.
    void Send(const Common::Protocol::Message& message);
    // All of the seat's log that has not been sent yet.
    void SendLog();
    void Close() { _connection->Close(); }
    void HangUp(); // once all has been sent
    bool IsOpen() const { return _connection->IsOpen(); }

    int64_t Pid = 0;
    std::shared_ptr<Match> Playing;
    Common::Types::TeamType Side = Common::Types::TeamType::Black;
    size_t NextInLog = 0;

private:
    struct Outgoing {
        std::string Bytes;
        double LeavesAt;
        bool IsLast = false;
    };

    void Receive(std::string_view frame, const Handler& handle);
    void Send(std::string_view name, std::string_view payload);
    void Trickle(const Outgoing& frame, double seconds);
    void Flush();

    std::unique_ptr<Connection> _connection;
    Faults& _faults;
    double _now;
    std::optional<double> _lastPing;
    bool _isSilent = false;
    bool _isHangingUp = false;

    std::deque<Outgoing> _outgoing;
    std::unique_ptr<Common::Protocol::Message> _delayedRequest;
    double _readsFrom = 0;
};

}
