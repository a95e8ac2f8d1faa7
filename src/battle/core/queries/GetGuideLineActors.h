#pragma once

#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Battle {

class Actor;
class ActorBase;

// The actors that a shot would rebound from, then all that lie near its last leg. One may come twice.
class GetGuideLineActors {
public:
    // The list is shared and the next call overwrites it.
    static const std::vector<Engine::Ref<ActorBase>>& Invoke(const Actor& owner, glm::vec3 direction,
                                                             int maxMonsterHitCount, int maxWallHitCount,
                                                             int totalHitCount);
};

}
