#pragma once

#include "battle/session/recovery/ServersMove.h"
#include "protocol/Messages.h"

#include <optional>
#include <vector>

namespace Net {

class ArenaSession;

// The turn that the server begins once it has heard that nothing here holds it back: the arena is ready, the
// last shot has been played, or a stage's script passes the turn. The connection may drop under that word, so
// it is said again after each recovery until the turn has begun.
class NextTurn {
public:
    explicit NextTurn(ArenaSession& session) : _session(session) {}

    // After the turn of that number. In a recovery the next one may have begun already.
    void AskFor(const Common::Protocol::Message& request, int lastTurn);
    void AskAgain();
    void End(); // it has begun
    // None while nobody can tell when it will come: an opponent may take their time.
    std::optional<ServersMove> Awaited() const { return _awaited; }

private:
    void Send(const Common::Protocol::Message& request);

    ArenaSession& _session;
    std::vector<std::shared_ptr<const Common::Protocol::Message>> _requests; // for this turn
    std::optional<ServersMove> _awaited;
};

}
