/*
 * Translates the matchmaker's enums case by case, so that neither side relies on the numbers of
 * the other. A new kind needs a case of its own here, or it ends in the default.
 */
#include "protocol/matchmaking/ConvertMatchType.h"

#include "protocol/matchmaking/MatchMaker.pb.h"

namespace Common::Types::ConvertMatchType {

namespace MatchMaking = Protocol::MatchMaking;

ArenaMatchType To(MatchMaking::MatchType type) {
    switch (type) {
    case MatchMaking::Normal:
        return ArenaMatchType::ELO;
    case MatchMaking::NormalWithAI:
        return ArenaMatchType::ELOWithAi;
    case MatchMaking::Elixir_1:
        return ArenaMatchType::ElixirMatch1;
    case MatchMaking::Elixir_2:
        return ArenaMatchType::ElixirMatch2;
    case MatchMaking::Elixir_3:
        return ArenaMatchType::ElixirMatch3;
    case MatchMaking::Friendly:
        return ArenaMatchType::FriendlyMatch;
    case MatchMaking::ClanWar:
        return ArenaMatchType::ClanWarMatch;
    // Takes whatever has no case above and raises no error, so it is for the caller to test for
    // Undefined.
    default:
        return ArenaMatchType::Undefined;
    }
}

FriendlyMatchGameType To(MatchMaking::FriendlyMatchGameType type) {
    switch (type) {
    case MatchMaking::Friendly_ClanWar:
        return FriendlyMatchGameType::ClanWar;
    // A normal match counts as ELO here, just as it does among the match types.
    case MatchMaking::Friendly_Normal:
        return FriendlyMatchGameType::ELO;
    default:
        return FriendlyMatchGameType::None;
    }
}

}
