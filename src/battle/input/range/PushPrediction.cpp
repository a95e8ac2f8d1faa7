/*
 * Predicts where a rush or a push ends, as a vector from the actor's position. GetPushDirection
 * leaves None and Wall to GetRaycastDirection, which casts a thin ray, and for the other targets
 * sweeps a body of some width through stage and actors. If nothing is met, the result is zero.
 */
#include "battle/input/range/PushPrediction.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/SortedSweep.h"

namespace Battle {

using namespace Engine;
using Common::StaticData::PreviewActionAreaInfo::HitTarget;

namespace {

constexpr float MinionRadius = 1.5f;

}

glm::vec3 GetRaycastDirection(glm::vec3 direction, const ActorBase& from, HitTarget hitTarget,
                              float distance) {
    if (hitTarget == HitTarget::None)
        return direction * distance;
    if (hitTarget == HitTarget::Wall)
        if (const auto hit = Physics::Ray(from.Position(), direction, Layers::Mask({"Stage"})))
            return hit->Point - from.Position();
    return glm::vec3(0);
}

glm::vec3 GetPushDirection(glm::vec3 direction, const ActorBase& pushed, const Actor& pusher,
                           HitTarget hitTarget, float distance) {
    if (hitTarget == HitTarget::None || hitTarget == HitTarget::Wall)
        return GetRaycastDirection(direction, pushed, hitTarget, distance);

    const glm::vec3 start = pushed.Position();
    // Whoever lies behind the start or level with it is ruled out by the dot product, even when
    // the wide sweep touches it.
    const auto stops = [&](const ActorBase& other) {
        return &other != &pushed && &other != &pusher && !other.IsDead() &&
               glm::dot(direction, other.Position() - start) > 0 &&
               (hitTarget == HitTarget::All || other.Team() != pusher.Team());
    };
    const auto* monster = dynamic_cast<const Actor*>(&pushed);
    const float radius = monster != nullptr ? monster->AttackSize() : MinionRadius;

    glm::vec3 end = start;
    // Relies on the nearest hit coming first, because the first one that counts ends the search.
    for (const Physics::Hit& hit :
         SortedSweep(start, radius, direction, Physics::Unlimited, StageAndActors())) {
        const Ref<ActorBase> other = ActorOf(hit);
        // Asked before the check for distance 0, so an actor already in contact can still stop the
        // push. The way then leads to that actor's middle, not to the point of touch.
        if (other && stops(*other))
            return other->Position() - start;
        if (hit.Distance == 0) // touched from the start: such a hit has no point
            continue;
        // An actor that doesn't stop the push moves the end only for now, as the sweep goes on;
        // the stage settles it.
        end = hit.Point;
        if (!other)
            break;
    }
    return end - start;
}

}
