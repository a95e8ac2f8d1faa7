/*
 * Declares filters and maxima over lists of actor references; each filter returns a new list,
 * empty if nobody qualifies.
 */
#pragma once

#include "engine/base/Ref.h"

#include <vector>

namespace Battle {
class Actor;
}

// Picks among actors, keeping their order.
namespace Battle::ActorContainerHelper {

using Actors = std::vector<Engine::Ref<Actor>>;

Actors GetShotableActors(const Actors& actors);
int GetHighestHp(const Actors& actors); // 0 of none
// Several actors on a tie.
Actors GetHighestHpActors(const Actors& actors);
int GetHighestLevel(const Actors& actors);
Actors GetHighestLevelActors(const Actors& actors);

}
