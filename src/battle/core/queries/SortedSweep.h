#pragma once

#include "engine/physics/Physics.h"

#include <array>

namespace Battle {

class ActorBase;

// What a sliding ball touches, nearest first, without taking memory. Hits beyond the twentieth are lost.
//
//     for (const Physics::Hit& hit : SortedSweep(place, radius, direction, length, StageAndActors()))
class SortedSweep {
public:
    SortedSweep(glm::vec3 origin, float radius, glm::vec3 direction, float length, uint32_t mask);

    const Engine::Physics::Hit* begin() const { return _hits.data(); }
    const Engine::Physics::Hit* end() const { return _hits.data() + _count; }

private:
    static constexpr size_t Capacity = 20;

    std::array<Engine::Physics::Hit, Capacity> _hits;
    size_t _count;
};

// The layers of all that a flung monster can meet.
uint32_t StageAndActors();
// None for a wall or an obstacle.
Engine::Ref<ActorBase> ActorOf(const Engine::Physics::Hit& hit);

}
