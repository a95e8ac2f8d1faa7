#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <span>
#include <vector>

namespace Battle {

class Actor;

// The living monsters and summoners that the owner would touch on a given path, each once and in its order.
class GetSweepCollideActors {
public:
    // `infinite`: each segment goes on beyond its end. `once`: at most one actor for each segment. The list
    // is shared and the next call overwrites it.
    static const std::vector<Engine::Ref<Actor>>& Invoke(Engine::Ref<Actor> owner,
                                                         std::span<const glm::vec3> hitPositions,
                                                         Common::Types::TeamType exceptTeam, bool infinite,
                                                         bool once);
};

}
