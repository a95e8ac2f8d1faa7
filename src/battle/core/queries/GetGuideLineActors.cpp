/*
 * Follows a shot with a ReboundWalk and lists the actors it rebounds from. When the walk ends, a
 * wide sweep along the remaining leg adds the enabled actors it meets. Unlike the rebounds, that
 * sweep is not stopped by what it hits.
 */
#include "battle/core/queries/GetGuideLineActors.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/ReboundWalk.h"
#include "battle/core/queries/SortedSweep.h"
#include "engine/OfThisRun.h"

namespace Battle {

using namespace Engine;

namespace {

constexpr float LastLegRadius = 5;

struct ActorsAlongPath {
    std::vector<Ref<ActorBase>> List;
};

}

const std::vector<Ref<ActorBase>>& GetGuideLineActors::Invoke(const Actor& owner, glm::vec3 direction,
                                                              int maxMonsterHitCount, int maxWallHitCount,
                                                              int totalHitCount) {
    auto& actors = OfThisRun<ActorsAlongPath>().List;
    actors.clear();

    ReboundWalk walk(owner, direction, owner.AttackSize(),
                     {maxMonsterHitCount, maxWallHitCount, totalHitCount});
    while (const auto hit = walk.Rebound()) {
        // Replaces the ball's centre, which Rebound has just stored, by the point of contact. The
        // next leg and the last sweep start from there.
        walk.Position = hit->Point;
        // Empty after a rebound from a wall.
        if (walk.LastActor)
            actors.push_back(walk.LastActor);
    }
    for (const Physics::Hit& hit :
         SortedSweep(walk.Position, LastLegRadius, walk.Direction, walk.LastLegLength(), StageAndActors()))
        if (const Ref<ActorBase> actor = ActorOf(hit); actor && actor->IsEnabled())
            actors.push_back(actor);
    return actors;
}

}
