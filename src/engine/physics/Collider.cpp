/*
 * Works out where a sphere or box collider lies in the world, which of its points is closest to a
 * given one, and how far a ball or ray comes before touching it. Each query builds the body afresh
 * from the owner's transform through InWorld, so no cached place can grow stale. Stops settles
 * contact at the start first, then looks for the first contact further on and drops it when it
 * lies beyond the way's length.
 */
#include "engine/physics/Collider.h"

#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <cmath>

DESCRIBE_COMPONENT(Engine::SphereCollider, (), (_radius, _centre), (), PlainNames())
DESCRIBE_COMPONENT(Engine::BoxCollider, (), (_size, _centre), (), PlainNames())

namespace Engine {
namespace {

constexpr float Infinity = std::numeric_limits<float>::infinity();

}

std::optional<Collider::Touch> Collider::TouchAtStart(const Way& way) {
    if (way.Radius <= 0)
        return std::nullopt;
    // No surface point is worked out here, so the normal simply faces back along the way.
    return Touch{0, glm::vec3(0), -way.Direction};
}

// Spheres

SphereCollider::Body SphereCollider::InWorld() const {
    const glm::mat4& place = Owner().Transform.LocalToWorld();
    const glm::vec3 x(place[0]), y(place[1]), z(place[2]);
    const float scale = std::sqrt(std::max({glm::dot(x, x), glm::dot(y, y), glm::dot(z, z)}));
    return {glm::vec3(place[3]) + x * _centre.x + y * _centre.y + z * _centre.z, _radius * scale};
}

glm::vec3 SphereCollider::ClosestPoint(glm::vec3 point) const {
    const Body body = InWorld();
    const glm::vec3 away = point - body.Centre;
    const float distance = glm::length(away);
    // With a radius of 0 or more, a point at the very centre takes the first branch, which keeps 0
    // out of the division.
    return distance <= body.Radius ? point : body.Centre + away * (body.Radius / distance);
}

Bounds SphereCollider::WorldBounds() const {
    const Body body = InWorld();
    return {body.Centre - body.Radius, body.Centre + body.Radius};
}

std::optional<Collider::Touch> SphereCollider::Stops(const Way& way) const {
    const Body body = InWorld();
    const float reach = body.Radius + way.Radius;
    const glm::vec3 toStart = way.Start - body.Centre;
    if (glm::dot(toStart, toStart) <= reach * reach)
        return TouchAtStart(way);
    // Where the way comes nearest to the centre, and how far from there to the surface.
    const float nearest = -glm::dot(toStart, way.Direction);
    // For centre (0, 0, 0), radius 1 and a ray from (-5, 0.6, 0) along x: nearest is 5, aside (0,
    // 0.6, 0), depth 1 - 0.36 = 0.64, distance 5 - 0.8 = 4.2 and the normal (-0.8, 0.6, 0).
    const glm::vec3 aside = toStart + way.Direction * nearest;
    const float depth = reach * reach - glm::dot(aside, aside);
    // A centre behind the start gives a nearest below 0; a way with a zero direction gives 0 and
    // so hits nothing here.
    if (nearest <= 0 || depth < 0)
        return std::nullopt;
    const float distance = std::max(nearest - std::sqrt(depth), 0.f);
    if (distance > way.Length)
        return std::nullopt;
    const glm::vec3 normal = (toStart + way.Direction * distance) / reach;
    return Touch{distance, body.Centre + normal * body.Radius, normal};
}

// Boxes. They are tested in their own axes, where the body lies about (0, 0, 0).

BoxCollider::Body BoxCollider::InWorld() const {
    const glm::mat4& place = Owner().Transform.LocalToWorld();
    // The absolute size keeps -Half below Half, as the clamps need.
    Body body{glm::vec3(place * glm::vec4(_centre, 1)), glm::mat3(place), glm::abs(_size) * 0.5f};
    for (int i = 0; i < 3; ++i) {
        const float scale = glm::length(body.Axes[i]);
        body.Half[i] *= scale;
        // An axis scaled to 0 becomes a zero vector, not a division by 0.
        body.Axes[i] = scale > 0 ? body.Axes[i] / scale : glm::vec3(0);
    }
    return body;
}

glm::vec3 BoxCollider::ClosestPoint(glm::vec3 point) const {
    const Body body = InWorld();
    const glm::vec3 own = body.ToOwn(point - body.Centre);
    const glm::vec3 closest = glm::clamp(own, -body.Half, body.Half);
    // An inside point is handed back as it came, free of rounding from the way into the box's axes
    // and back.
    return closest == own ? point : body.Centre + body.Axes * closest;
}

Bounds BoxCollider::WorldBounds() const {
    const Body body = InWorld();
    // A box with halves of 0.5, turned 45 degrees about y, reaches 0.5 * 0.707 + 0.5 * 0.707 =
    // 0.707 along x.
    const glm::vec3 reach = glm::abs(body.Axes[0]) * body.Half.x + glm::abs(body.Axes[1]) * body.Half.y +
                            glm::abs(body.Axes[2]) * body.Half.z;
    return {body.Centre - reach, body.Centre + reach};
}

namespace {

// When a point, moving by `step` a unit of time, enters the box; infinity when it never does.
float TimeToBox(glm::vec3 start, glm::vec3 step, glm::vec3 half) {
    float enters = 0, leaves = Infinity;
    for (int i = 0; i < 3; ++i) {
        // Without movement on this axis the division below has no meaning: the point is between
        // the two sides all the time or not at all.
        if (step[i] == 0) {
            if (std::abs(start[i]) > half[i])
                return Infinity;
            continue;
        }
        // From -5 by 1 toward a half of 1: middle is 5 and side 1, so the point is between these
        // sides from 4 to 6.
        const float middle = -start[i] / step[i], side = half[i] / std::abs(step[i]);
        enters = std::max(enters, middle - side);
        leaves = std::min(leaves, middle + side);
    }
    return enters <= leaves ? enters : Infinity;
}

// When the point comes as near as `radius` to the box. The square of its distance is a row of parabolas that
// change where the point passes a side's plane.
float TimeToRoundedBox(glm::vec3 start, glm::vec3 step, glm::vec3 half, float radius) {
    // Room for the start, two planes on each of three axes, and the closing infinity.
    std::array<float, 8> changes;
    size_t count = 0;
    changes[count++] = 0;
    for (int i = 0; i < 3; ++i)
        for (const float side : {-half[i], half[i]})
            if (const float time = (side - start[i]) / step[i]; time > 0 && time < Infinity)
                changes[count++] = time;
    std::sort(changes.begin() + 1, changes.begin() + count);
    changes[count] = Infinity;

    for (size_t stretch = 0; stretch < count; ++stretch) {
        const float begin = changes[stretch], end = changes[stretch + 1];
        const glm::vec3 middle = start + step * (end < Infinity ? (begin + end) / 2 : begin + 1);
        // The squared distance less the squared radius is a*t*t + 2*b*t + c, built from the axes
        // on which the point is outside. From (-1.5, 1.4, 0) by (1, 0, 0), with halves of 1 and
        // radius 0.5: a = 1, b = -0.5, c = 0.16, so the time is 0.5 - 0.3 = 0.2.
        float a = 0, b = 0, c = -radius * radius;
        for (int i = 0; i < 3; ++i) {
            if (std::abs(middle[i]) <= half[i])
                continue;
            const float beyond = start[i] - std::copysign(half[i], middle[i]);
            a += step[i] * step[i];
            b += step[i] * beyond;
            c += beyond * beyond;
        }
        const float root = b * b - a * c;
        // The smaller root is the entry. The margin before begin keeps a contact that rounding
        // moves just out of its stretch.
        if (a > 0 && root >= 0)
            if (const float time = (-b - std::sqrt(root)) / a; time <= end && time >= begin - 1e-5f)
                return std::max(time, 0.f);
    }
    return Infinity;
}

}

std::optional<Collider::Touch> BoxCollider::Stops(const Way& way) const {
    const Body body = InWorld();
    const glm::vec3 start = body.ToOwn(way.Start - body.Centre);
    const glm::vec3 aside = start - glm::clamp(start, -body.Half, body.Half);
    if (glm::dot(aside, aside) <= way.Radius * way.Radius)
        return TouchAtStart(way);

    const glm::vec3 step = body.ToOwn(way.Direction);
    // The box grown by the radius encloses the rounded one, so missing it settles the matter, and
    // only near edges and corners does the ball have further to go.
    float distance = TimeToBox(start, step, body.Half + way.Radius);
    if (distance == Infinity || distance > way.Length)
        return std::nullopt;
    glm::vec3 end = start + step * distance;
    glm::vec3 touched = glm::clamp(end, -body.Half, body.Half);
    const glm::vec3 gap = glm::abs(end - touched);
    if (way.Radius > 0 && (gap.x > 0) + (gap.y > 0) + (gap.z > 0) > 1) { // near an edge or a corner
        const float further = TimeToRoundedBox(end, step, body.Half, way.Radius);
        distance += further;
        if (further == Infinity || distance > way.Length)
            return std::nullopt;
        end = start + step * distance;
        touched = glm::clamp(end, -body.Half, body.Half);
    }
    glm::vec3 normal = end - touched;
    if (way.Radius <= 0) { // a ray ends on the side itself
        // The end of a ray lies on the touched side but for rounding, so the side with the nearest
        // plane gives the normal, and end gives its sign.
        const glm::vec3 depth = glm::abs(glm::abs(end) - body.Half);
        const int side = depth.x <= depth.y && depth.x <= depth.z ? 0 : depth.y <= depth.z ? 1 : 2;
        normal = glm::vec3(0);
        normal[side] = end[side];
    }
    return Touch{distance, body.Centre + body.Axes * touched, body.Axes * glm::normalize(normal)};
}

}
