#pragma once

#include "foundation/shared/Types.h"

#include <string>

namespace Foundation {

// The kinds of match as the lobby service numbers and names them.
enum class EloMatchType {
    UNRECOGNIZED = -1,
    Normal,
    NormalWithAi,
    Elixir_1,
    Elixir_2,
    Elixir_3,
    Friendly,
    ClanWar
};

namespace MatchTypeConverter {
// "ElixirMatch" for every kind that the service has no name for.
std::string ToString(Common::Types::ArenaMatchType type);
// Undefined for every other number.
Common::Types::ArenaMatchType ToEnum(EloMatchType type);
}

}
