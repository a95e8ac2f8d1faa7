/*
 * Keeps the list of shown colliders and answers rays, sweeps and overlaps by asking each one on
 * the wanted layers in turn. Colliders enter and leave the list through Shown and Hidden. No
 * spatial index stands between, so the cost of a query grows with the number of bodies shown.
 */
#include "engine/physics/Physics.h"

#include "engine/math/Vectors.h"
#include "engine/scene/SceneObject.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Engine {
namespace {

// Bare pointers: a collider must pass through Hidden before its memory goes.
std::vector<Collider*> bodies; // of all that are shown

template <class Visit>
void VisitBodies(uint32_t layers, Visit visit) {
    // The visit must not show or hide colliders, since that changes the list under this loop.
    // Layer 3 is tested as bit 1 << 3 = 8.
    for (Collider* body : bodies)
        if ((layers & 1u << body->Owner().Layer()) != 0)
            visit(*body);
}

Physics::Hit HitOf(Collider& body, const Collider::Touch& touch) {
    return {&body, touch.Distance, touch.Point, touch.Normal};
}

}

void Collider::Shown() {
    bodies.push_back(this);
}
void Collider::Hidden() {
    std::erase(bodies, this);
}

namespace Physics {

std::optional<Hit> Ray(glm::vec3 origin, glm::vec3 direction, uint32_t layers, float length) {
    std::optional<Hit> first;
    Collider::Way way{origin, Normalise(direction), 0, length};
    VisitBodies(layers, [&](Collider& body) {
        if (const auto touch = body.Stops(way)) {
            first = HitOf(body, *touch);
            // Stops still accepts a touch at exactly this length, so of two equally near bodies
            // the one later in the list wins.
            way.Length = touch->Distance; // what lies behind it no longer counts
        }
    });
    return first;
}

std::vector<Hit> RayAll(glm::vec3 origin, glm::vec3 direction, uint32_t layers, float length) {
    std::vector<Hit> hits;
    const Collider::Way way{origin, Normalise(direction), 0, length};
    VisitBodies(layers, [&](Collider& body) {
        if (const auto touch = body.Stops(way))
            hits.push_back(HitOf(body, *touch));
    });
    std::ranges::sort(hits, {}, &Hit::Distance);
    return hits;
}

int Sweep(glm::vec3 origin, float radius, glm::vec3 direction, float length, uint32_t layers,
          std::span<Hit> hits) {
    size_t count = 0;
    // The direction is taken as it is, so callers must give it length 1.
    const Collider::Way way{origin, direction, radius, length};
    VisitBodies(layers, [&](Collider& body) {
        if (count == hits.size())
            return;
        if (const auto touch = body.Stops(way))
            hits[count++] = HitOf(body, *touch);
    });
    return static_cast<int>(count);
}

std::vector<Hit> Sweep(glm::vec3 from, glm::vec3 to, float radius, uint32_t layers) {
    // A body gives at most one hit, so a buffer of this size cannot run out.
    std::vector<Hit> hits(bodies.size());
    hits.resize(static_cast<size_t>(
        Sweep(from, radius, Normalise(to - from), glm::distance(from, to), layers, hits)));
    return hits;
}

std::vector<Ref<Collider>> Overlap(glm::vec3 centre, float radius, uint32_t layers) {
    std::vector<Ref<Collider>> touched;
    VisitBodies(layers, [&](Collider& body) {
        // For a centre inside the body the closest point is the centre itself, and the distance 0.
        if (glm::distance(body.ClosestPoint(centre), centre) <= radius)
            touched.emplace_back(&body);
    });
    return touched;
}

}
}
