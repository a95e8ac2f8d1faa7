/*
 * Requests for the next turn go out at once and are kept, so that AskAgain can repeat them in
 * order until End drops them.
 */
#include "battle/session/recovery/NextTurn.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/world/PlayedAlone.h"
#include "battle/session/ArenaSession.h"

#include <google/protobuf/message.h>

namespace Net {

void NextTurn::AskFor(const Common::Protocol::Message& request, int lastTurn) {
    // When the arena has already passed lastTurn, the request is sent once and neither kept nor
    // awaited.
    if (lastTurn != _session.Arena->TurnCount())
        return _session.Link.Send(request);
    const std::shared_ptr<Common::Protocol::Message> kept(request.New());
    kept->CopyFrom(request);
    _requests.push_back(kept);
    Send(request);
}

void NextTurn::AskAgain() {
    for (const auto& request : _requests)
        Send(*request);
}

void NextTurn::Send(const Common::Protocol::Message& request) {
    if (::Battle::IsPlayedAlone())
        _awaited = _session.BeginServersMove();
    _session.Link.Send(request);
}

void NextTurn::End() {
    _requests.clear();
    _awaited.reset();
}

}
