#include "foundation/util/MatchTypeConverter.h"

#include "engine/reflect/Describe.h"

#include <algorithm>
#include <iterator>

DESCRIBE_ENUM(Foundation::EloMatchType,
              (UNRECOGNIZED, Normal, NormalWithAi, Elixir_1, Elixir_2, Elixir_3, Friendly, ClanWar))

namespace Foundation {

using Common::Types::ArenaMatchType;

namespace {

// By the number of the lobby's type.
constexpr ArenaMatchType matchTypes[] = {
    ArenaMatchType::ELO,          ArenaMatchType::ELOWithAi,    ArenaMatchType::ElixirMatch1,
    ArenaMatchType::ElixirMatch2, ArenaMatchType::ElixirMatch3, ArenaMatchType::FriendlyMatch,
    ArenaMatchType::ClanWarMatch,
};

}

std::string MatchTypeConverter::ToString(ArenaMatchType type) {
    const auto* found = std::ranges::find(matchTypes, type);
    if (found == std::end(matchTypes))
        return "ElixirMatch";
    return Engine::EnumName(EloMatchType(found - matchTypes));
}

ArenaMatchType MatchTypeConverter::ToEnum(EloMatchType type) {
    const auto index = static_cast<size_t>(type);
    return index < std::size(matchTypes) ? matchTypes[index] : ArenaMatchType::Undefined;
}

}
