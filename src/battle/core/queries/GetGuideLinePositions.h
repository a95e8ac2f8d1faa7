#pragma once

#include "battle/core/queries/GetGuideLineHitInfo.h"

#include <vector>

namespace Battle {

// Predicts where a flung monster will slide. It is only a preview: the server computes the shot.
class GetGuideLinePositions {
public:
    // The owner's place, one point for each rebound, and the end. Rebounds are followed until one of the
    // three counts is reached; the own summoner counts as a wall. `size` is the radius of what slides.
    //
    // The list is shared and the next call overwrites it: copy what you keep, and do not call this from
    // `touchActorFunc`. `reflectedDirections` is added to, not cleared.
    static const std::vector<glm::vec3>& Invoke(const Actor& owner, glm::vec3 direction,
                                                int maxMonsterHitCount, int maxWallHitCount,
                                                int totalHitCount, float size,
                                                const TouchActorFunc& touchActorFunc = {},
                                                std::vector<glm::vec3>* reflectedDirections = nullptr);

    // The first enemy that stopped a leg of the last path; may be none.
    static Engine::Ref<ActorBase> FirstHitEnemy();
};

}
