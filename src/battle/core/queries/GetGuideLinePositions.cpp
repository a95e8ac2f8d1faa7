/*
 * Turns a ReboundWalk into a list of points: the start, the ball's centre at each rebound, and the
 * end of one last leg. Points and first enemy share one record, which each call resets and fills
 * again. FirstHitEnemy reads that record, so ask it before the next path is predicted.
 */
#include "battle/core/queries/GetGuideLinePositions.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/ReboundWalk.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/OfThisRun.h"
#include "staticdata/records/battle/MoveInfo.h"

namespace Battle {

using namespace Engine;

namespace {

struct PredictedPath {
    std::vector<glm::vec3> Points;
    Ref<ActorBase> FirstHitEnemy;

    void Add(glm::vec3 point, Ref<ActorBase> enemy = nullptr) {
        Points.push_back(point);
        // Later enemies do not replace the first; a wall passes null and leaves the place open.
        if (!FirstHitEnemy)
            FirstHitEnemy = enemy;
    }
};

// Asked about the last rebound only. After a wall `hit` is empty and the path goes on.
bool StopsAt(const Actor& owner, Ref<ActorBase> hit) {
    const auto* move = UtilityTool::CurrentMoveOf(owner);
    return move != nullptr && move->StopWhenHit && hit && hit->Team() != owner.Team();
}

}

const std::vector<glm::vec3>& GetGuideLinePositions::Invoke(const Actor& owner, glm::vec3 direction,
                                                            int maxMonsterHitCount, int maxWallHitCount,
                                                            int totalHitCount, float size,
                                                            const TouchActorFunc& touchActorFunc,
                                                            std::vector<glm::vec3>* reflectedDirections) {
    ReboundWalk walk(owner, direction, size, {maxMonsterHitCount, maxWallHitCount, totalHitCount});
    auto& path = OfThisRun<PredictedPath>();
    path.Points.assign(1, walk.Position);
    path.FirstHitEnemy = nullptr;

    while (const auto hit = walk.Rebound(touchActorFunc)) {
        path.Add(walk.Position, walk.EnemyOf(*hit));
        // Rebound has already turned the walk, so this is the direction after the hit. For a wall
        // and then an enemy two are added and the second is removed below, which leaves the
        // direction from the wall to the enemy.
        if (reflectedDirections != nullptr)
            reflectedDirections->push_back(walk.Direction);
    }
    // The last one left is then the direction in which it strikes that actor.
    if (walk.LastActor && reflectedDirections != nullptr)
        reflectedDirections->pop_back();
    if (StopsAt(owner, walk.LastActor))
        return path.Points;

    const float length = walk.LastLegLength();
    // LookAhead does not move the walk, so the end is worked out here from the distance.
    if (const auto hit = walk.LookAhead(length, touchActorFunc))
        path.Add(walk.Position + walk.Direction * hit->Distance, walk.EnemyOf(*hit));
    else
        path.Add(walk.Position + walk.Direction * length);
    return path.Points;
}

Ref<ActorBase> GetGuideLinePositions::FirstHitEnemy() {
    return OfThisRun<PredictedPath>().FirstHitEnemy;
}

}
