/*
 * Finds how far a circle can move before it meets another circle or a box, by treating the mover
 * as a point and growing the obstacle by the radius. A grown box has four faces pushed outward and
 * a circle at each corner; ApproachBox tries them all and keeps the nearest. The normal of an
 * approach can then be given to Rebound for the new direction.
 */
#include "practice/game/rules/Geometry.h"

#include <algorithm>
#include <cmath>

namespace Practice::Game {
namespace {

// A step may end this far inside by rounding alone.
constexpr float Skin = 0.001f;

void KeepNearer(std::optional<Approach>& nearest, const std::optional<Approach>& other) {
    if (other && (!nearest || other->Distance < nearest->Distance))
        nearest = other;
}

// The face whose outward normal is given, moved out by the radius.
std::optional<Approach> ApproachFace(Vector2 from, Vector2 direction, const Box& box, float radius,
                                     Vector2 normal) {
    const float closing = -Vector2::Dot(direction, normal);
    const float gap =
        Vector2::Dot(from - box.Centre, normal) - std::abs(Vector2::Dot(box.HalfExtents, normal));
    // Nothing to meet when moving along or away from the face, or when already nearer to its plane
    // than the radius.
    if (closing <= 0 || gap < radius)
        return std::nullopt;
    const float distance = (gap - radius) / closing;
    const Vector2 along(normal.Y, normal.X);
    const float aside = Vector2::Dot(from + direction * distance - box.Centre, along);
    // Beyond the ends of the face the rounded corner is met instead, which ApproachBox tests as a
    // circle.
    if (std::abs(aside) > std::abs(Vector2::Dot(box.HalfExtents, along)))
        return std::nullopt;
    return Approach{distance, normal};
}

}

Vector2 Box::ClosestTo(Vector2 point) const {
    return {std::clamp(point.X, Centre.X - HalfExtents.X, Centre.X + HalfExtents.X),
            std::clamp(point.Y, Centre.Y - HalfExtents.Y, Centre.Y + HalfExtents.Y)};
}

std::optional<Approach> ApproachCircle(Vector2 from, Vector2 direction, Vector2 centre, float radius) {
    const Vector2 toCentre = centre - from;
    const float ahead = Vector2::Dot(toCentre, direction);
    const float aside = Vector2::Cross(toCentre, direction);
    if (ahead <= 0 || std::abs(aside) >= radius || toCentre.Length() < radius - Skin)
        return std::nullopt;
    // With the centre 10 ahead and 3 aside and a radius of 5, half the chord is 4, so the contact
    // comes after 6. The result can fall just below 0 within the skin, hence the lower bound.
    const float distance = std::max(0.0f, ahead - std::sqrt(radius * radius - aside * aside));
    return Approach{distance, DirectionTo(centre, from + direction * distance)};
}

std::optional<Approach> ApproachBox(Vector2 from, Vector2 direction, const Box& box, float radius) {
    const Vector2 away = from - box.ClosestTo(from);
    if (away.Length() <= radius + Skin) {
        // A body resting against the box may slide along it or leave; only a move further in is
        // stopped, at distance 0.
        if (Vector2::Dot(direction, away) >= 0)
            return std::nullopt;
        return Approach{0, away.Normalized()};
    }
    std::optional<Approach> nearest;
    for (const Vector2 normal : {Vector2::Up, Vector2::Down, Vector2::Left, Vector2::Right})
        KeepNearer(nearest, ApproachFace(from, direction, box, radius, normal));
    for (const float x : {-box.HalfExtents.X, box.HalfExtents.X})
        for (const float y : {-box.HalfExtents.Y, box.HalfExtents.Y})
            KeepNearer(nearest, ApproachCircle(from, direction, box.Centre + Vector2(x, y), radius));
    return nearest;
}

Vector2 Rebound(Vector2 direction, Vector2 normal) {
    Vector2 wall = -normal;
    // Below any product of two unit vectors, so the first axis that qualifies is taken.
    float likeness = -2;
    for (const Vector2 axis : {Vector2::Up, Vector2::Down, Vector2::Left, Vector2::Right}) {
        // Only axes that the motion does not oppose qualify, so the reflection never drives it
        // into the wall. Moving (0.6, 0.8) onto a normal of (-0.8, -0.6) picks the X axis and
        // leaves as (-0.6, 0.8).
        if (Vector2::Dot(direction, axis) >= 0 && Vector2::Dot(axis, -normal) > likeness) {
            likeness = Vector2::Dot(axis, -normal);
            wall = axis;
        }
    }
    return Vector2::Reflect(direction, wall);
}

Vector2 DirectionTo(Vector2 from, Vector2 to, Vector2 fallback) {
    const float length = (to - from).Length();
    // Also catches infinite or NaN coordinates, which would otherwise spread into the positions.
    return std::isfinite(length) && length > Skin ? (to - from) * (1 / length) : fallback;
}

float DistanceToSegment(Vector2 point, Vector2 from, Vector2 direction, float length) {
    const float along = std::clamp(Vector2::Dot(point - from, direction), 0.0f, length);
    return Vector2::Distance(point, from + direction * along);
}

}
