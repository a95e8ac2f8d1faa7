#include "battle/core/world/PlayedAlone.h"

#include "battle/core/actors/Actor.h"
#include "online/player/MyInfo.h"
#include "services/Replaying.h"

namespace Battle {

bool IsPlayedAlone() {
    using enum Common::Types::ArenaMatchType;
    const auto type = Lobby::MyInfo::Instance()->MatchType();
    return type == Undefined || type == Single || type == Mission || type == AIMatch;
}

bool IsMovedByPlayer(Engine::Ref<Actor> shooter) {
    const auto me = Lobby::MyInfo::Instance();
    return me->IsSinglePlay() || (!App::IsReplaying() && me->IsOurTeam(shooter));
}

}
