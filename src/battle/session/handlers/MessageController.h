#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"
#include "online/link/dispatch/MessageHandlers.h"
#include "protocol/battle/Forward.h"

namespace Battle {
class ArenaEntity;
}

namespace Net {

namespace Wire = Common::Protocol::Battle;

class ArenaSession;
class ServerLink;

// The base of a session's controllers, each of which takes some of the server's messages and sends some of
// the client's.
class MessageController : public Engine::Object {
public:
    explicit MessageController(ArenaSession& session) : _session(session) {}

protected:
    // Throws until the arena is built: a message that comes too early is logged and lost.
    ::Battle::ArenaEntity& Arena() const;
    ServerLink& Link() const;

    // The gate of every message that must wait while a shot plays or the turn changes.
    template <class Kind>
    bool WhenBetweenPlays(const Kind&) const {
        return IsBetweenPlays();
    }
    bool IsBetweenPlays() const;

    // An empty message of the kind, in the player's name.
    template <class Kind>
    static Kind MakeMessage() {
        Kind message;
        message.set_pid(MyPid());
        return message;
    }
    static int64_t MyPid();
    // FormatError for what is neither Black nor White.
    static Common::Types::TeamType ToSide(int team);
    // Now, and a line in the log, for what is no date.
    static Engine::DateTime ToDate(int64_t tickDate);

    ArenaSession& _session;
};

}
