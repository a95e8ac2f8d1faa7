#pragma once

#include "foundation/shared/Types.h"
#include "protocol/matchmaking/Forward.h"

// The matchmaker counts the kinds of matches in its own way. What it may add one day becomes Undefined or
// None.
namespace Common::Types::ConvertMatchType {

ArenaMatchType To(Protocol::MatchMaking::MatchType type);
FriendlyMatchGameType To(Protocol::MatchMaking::FriendlyMatchGameType type);

}
