#pragma once

#include "foundation/shared/Types.h"

#include <functional>
#include <string>

namespace Lobby {

struct EnqueuePlayerResult;

// Joins a friend's battle. The matching screen hears the reply and passes it on; one caller waits at a time.
class MatchAPI {
public:
    using Done = std::function<void(const EnqueuePlayerResult&)>;

    static void EnqueuePlayer(const std::string& roomToken, int oidClan,
                              Common::Types::FriendlyMatchGameType gameType, Done done);
    static void EnqueuePlayerResponse(const EnqueuePlayerResult& reply);
};

}
