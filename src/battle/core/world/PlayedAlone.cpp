/*
 * Judges by the match type in MyInfo alone; a type still Undefined counts as played alone.
 */
#include "battle/core/world/PlayedAlone.h"

#include "online/player/MyInfo.h"

namespace Battle {

bool IsPlayedAlone() {
    using enum Common::Types::ArenaMatchType;
    const auto type = Lobby::MyInfo::Instance()->MatchType();
    return type == Undefined || type == Single || type == Mission || type == AIMatch;
}

}
