/*
 * Runs one physics sweep and keeps its hits in a fixed array inside the object, sorted once, so
 * that a range-for can walk them.
 */
#include "battle/core/queries/SortedSweep.h"

#include "battle/core/actors/ActorBase.h"
#include "battle/core/queries/ArenaHelper.h"

namespace Battle {

using namespace Engine;

SortedSweep::SortedSweep(glm::vec3 origin, float radius, glm::vec3 direction, float length, uint32_t mask) {
    std::array<Physics::Hit, Capacity> found;
    std::array<int, Capacity> order{};
    const int count = Physics::Sweep(origin, radius, direction, length, mask, found);
    // Only indexes are sorted: an order of 2, 0, 1 puts found[2] first.
    ArenaHelper::SetSortedIndex(found, order, count);
    _count = size_t(count);
    for (size_t i = 0; i < _count; ++i)
        _hits[i] = found[size_t(order[i])];
}

uint32_t StageAndActors() {
    return Layers::Mask({"Stage", "Actor"});
}

Ref<ActorBase> ActorOf(const Physics::Hit& hit) {
    return hit.Body->Get<ActorBase>();
}

}
