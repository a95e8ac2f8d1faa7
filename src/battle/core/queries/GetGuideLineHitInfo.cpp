/*
 * Sweeps a ball along one leg and goes through the hits, nearest first, until one stops it. Meet
 * sorts the actors into those that are not there, those that are passed and those that block. A
 * hit without an actor is a wall and ends the leg at once.
 */
#include "battle/core/queries/GetGuideLineHitInfo.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/SortedSweep.h"

namespace Battle {

using namespace Engine;

namespace {

enum class Meeting { Ignored, Passed, Blocking };

Meeting Meet(const Actor& owner, ActorBase& other) {
    if (!other.IsEnabled() || &other == &owner || other.IsDead())
        return Meeting::Ignored;
    if (other.Team() != owner.Team() || other.IsSummoner())
        return Meeting::Blocking;
    return other.AsActor() ? Meeting::Passed : Meeting::Ignored;
}

}

std::optional<Physics::Hit> GetGuideLineHitInfo::Invoke(const Actor& owner, glm::vec3 position, float radius,
                                                        glm::vec3 direction, float length, uint32_t mask,
                                                        Ref<ActorBase> exceptActor, bool isPenetrateEnemy,
                                                        const TouchActorFunc& touchActorFunc) {
    for (const Physics::Hit& hit : SortedSweep(position, radius, direction, length, mask)) {
        if (hit.Distance == 0) // it starts inside
            continue;
        const Ref<ActorBase> other = ActorOf(hit);
        if (!other)
            return hit;

        const Meeting meeting = Meet(owner, *other);
        // The ball starts this leg in contact with `exceptActor`, which could otherwise stop it
        // again and be reported twice.
        if (meeting == Meeting::Ignored || (meeting == Meeting::Blocking && other == exceptActor))
            continue;
        // Told before the stop is decided, so the callback also hears of the actor that ends the
        // leg, and of those a penetrating shot goes through.
        if (touchActorFunc)
            touchActorFunc(other);
        if (meeting == Meeting::Blocking && !isPenetrateEnemy)
            return hit;
    }
    return std::nullopt;
}

}
