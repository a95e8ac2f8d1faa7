#pragma once

#include "engine/base/Signal.h"
#include "foundation/shared/Types.h"
#include "online/service/web/MessageData.h"

#include <functional>
#include <string>

namespace Lobby {

struct EnqueuePlayerResult;

// The way into the lobby service's queue, for every kind of match. The player waits behind the loading panel
// until the matching screen has the answer, and asks for nothing else meanwhile.
class MatchAPI {
public:
    using Done = std::function<void(const EnqueuePlayerResult&)>;

    // False while the last such request is unanswered. `body` tells what only this kind of match needs.
    static bool Enqueue(Common::Types::ArenaMatchType type, MessageData body = {});
    // Joins a friend's battle. `done` hears the answer.
    static void EnqueuePlayer(const std::string& roomToken, Common::Types::FriendlyMatchGameType gameType,
                              Done done);

    // The request is on its way: from now on the service may have the player in its queue.
    static Engine::Signal<>& Asked();
    // The matching screen has the answer.
    static void EnqueuePlayerResponse(const EnqueuePlayerResult& reply);

    // From the request until the player is out of the queue or the lobby. The wait covers all that opens
    // meanwhile.
    static bool IsSearching();
    static void SetSearching(bool isSearching);
};

}
