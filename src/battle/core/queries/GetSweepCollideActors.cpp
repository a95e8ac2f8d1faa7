/*
 * Sweeps a ball of the owner's attack size along each segment between neighbouring positions and
 * gathers the actors it meets in one shared list. The list is cleared before the owner is checked,
 * so a missing owner gives an empty result and not the previous one.
 */
#include "battle/core/queries/GetSweepCollideActors.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/SortedSweep.h"
#include "engine/OfThisRun.h"
#include "engine/base/Contains.h"
#include "engine/math/Vectors.h"

namespace Battle {

using namespace Engine;

namespace {

struct SweptActors {
    std::vector<Ref<Actor>> List;
};

}

const std::vector<Ref<Actor>>& GetSweepCollideActors::Invoke(Ref<Actor> owner,
                                                             std::span<const glm::vec3> hitPositions,
                                                             Common::Types::TeamType exceptTeam,
                                                             bool infinite, bool once) {
    auto& actors = OfThisRun<SweptActors>().List;
    actors.clear();
    if (!owner)
        return actors;

    const auto counts = [&](Ref<Actor> actor) {
        return actor && actor->IsEnabled() && actor->Team() != exceptTeam && !actor->IsDead() &&
               actor != owner && !Contains(actors, actor);
    };
    // Written with i + 1 because size() - 1 would wrap round for an empty path. Four positions
    // make three segments, and a single one makes none.
    for (size_t i = 0; i + 1 < hitPositions.size(); ++i) {
        const glm::vec3 start = hitPositions[i];
        const glm::vec3 direction = Normalise(hitPositions[i + 1] - start);
        const float length = infinite ? Physics::Unlimited : glm::distance(start, hitPositions[i + 1]);
        for (const Physics::Hit& hit :
             SortedSweep(start, owner->AttackSize(), direction, length, Layers::Mask({"Actor"}))) {
            const Ref<Actor> actor = hit.Body->Get<Actor>();
            // The ball also reaches back behind its start. Going along z from 0, an actor at z =
            // -1 gives -1 and is left out.
            if (!counts(actor) || glm::dot(actor->Position() - start, direction) < 0)
                continue;
            actors.push_back(actor);
            // Leaves this segment only. Actors that were skipped above have not used up its one
            // place.
            if (once)
                break;
        }
    }
    return actors;
}

}
