#pragma once

#include "foundation/shared/Vector2.h"

#include <optional>

// Circles and boxes on the arena's floor. Directions have length 1.
namespace Practice::Game {

using Common::Logic::Vector2;

struct Box {
    Vector2 Centre;
    Vector2 HalfExtents;

    Vector2 ClosestTo(Vector2 point) const;
};

// Where a point that moves along a ray first comes within a given distance of something.
struct Approach {
    float Distance;
    Vector2 Normal; // from the thing toward the point
};

// A point that is well inside already passes a circle freely, as the guide line does.
std::optional<Approach> ApproachCircle(Vector2 from, Vector2 direction, Vector2 centre, float radius);
// A box stops also a point that is too near already, if it comes nearer still.
std::optional<Approach> ApproachBox(Vector2 from, Vector2 direction, const Box& box, float radius);

// Every rebound is as from the axis-aligned wall that is most like the surface met.
Vector2 Rebound(Vector2 direction, Vector2 normal);

// `fallback` where the two are one place.
Vector2 DirectionTo(Vector2 from, Vector2 to, Vector2 fallback = Vector2::Up);
float DistanceToSegment(Vector2 point, Vector2 from, Vector2 direction, float length);

}
