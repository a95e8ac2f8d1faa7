/*
 * Turns a shape and its size into a function that measures how far a point lies from the shape's
 * edge. DistanceTo chooses between a circle, a polygon from CornersOf, and a rounded box for
 * shapes without a corner list. Polygons are built once in a unit square and stretched to the
 * wanted size. The returned function keeps its own copy of them, so it can outlive the call, and
 * hands them to DistanceToCorners for each point.
 */
#include "engine/draw/SpriteShapes.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace Engine::Detail {
namespace {

using Form = SpriteRecipe::Form;
using Corners = std::vector<glm::vec2>;

constexpr float pi = std::numbers::pi_v<float>;

// Counts clockwise from straight up: 0 gives (0, 1), a quarter gives (1, 0). With `from` at 0,
// Regular and Spikes therefore begin with a corner at the top.
glm::vec2 Direction(float turns) {
    return {std::sin(turns * 2 * pi), std::cos(turns * 2 * pi)};
}

Corners Regular(int count, float from = 0) {
    Corners corners;
    for (int i = 0; i < count; ++i)
        corners.push_back(Direction(from + float(i) / float(count)));
    return corners;
}

// Outer tips fall on even steps and notches on odd ones, so the outline needs twice `count`
// corners.
Corners Spikes(int count, float inner) {
    Corners corners;
    for (int i = 0; i < 2 * count; ++i)
        corners.push_back(Direction(float(i) / float(2 * count)) * (i % 2 == 0 ? 1.0f : inner));
    return corners;
}

// Corners lie in the square from (-1, -1) to (1, 1).
Corners CornersOf(Form shape) {
    switch (shape) {
    case Form::Hexagon:
        return Regular(6);
    case Form::Diamond:
        return Regular(4);
    case Form::Star: {
        Corners star = Spikes(5, 0.52f);
        // Five tips do not fill the square evenly: the lower ones reach only -0.81. Enlarging and
        // lowering keeps the top tip at 1.06 - 0.06 = 1 and brings the lower ones to about -0.92.
        for (glm::vec2& corner : star)
            corner = corner * 1.06f - glm::vec2(0, 0.06f);
        return star;
    }
    case Form::Burst:
        return Spikes(14, 0.82f);
    case Form::Shield: {
        Corners shield{{-0.88f, 0.78f}, {0, 0.98f}, {0.88f, 0.78f}};
        for (int i = 0; i <= 12; ++i) { // the side sweeps down to the point
            const float t = float(i) / 12;
            shield.emplace_back(0.88f * std::cos(t * pi / 2), 0.1f - 1.08f * std::pow(t, 1.25f));
        }
        // Mirrors the right side in reverse order, so that the outline runs on around the shape.
        // It starts one before the last corner, as the point at x = 0 must not come twice: two
        // equal neighbours would make an edge of length 0.
        for (size_t i = shield.size() - 1; i-- > 3;)
            shield.emplace_back(-shield[i].x, shield[i].y);
        return shield;
    }
    case Form::Heart: {
        Corners heart;
        for (int i = 0; i < 48; ++i) {
            const float t = float(i) / 48 * 2 * pi;
            const float x = std::pow(std::sin(t), 3.0f);
            const float y =
                (13 * std::cos(t) - 5 * std::cos(2 * t) - 2 * std::cos(3 * t) - std::cos(4 * t)) / 16;
            // The curve's lower tip is at -17/16; the shift lifts it to about -0.94, inside the
            // square.
            heart.emplace_back(x, y + 0.12f);
        }
        return heart;
    }
    case Form::Banner:
        return {{-1, 0.75f}, {1, 0.75f}, {0.86f, 0}, {1, -0.75f}, {-1, -0.75f}, {-0.86f, 0}};
    case Form::Arrow:
        return {{-0.9f, 0.36f},  {0.05f, 0.36f},  {0.05f, 0.85f}, {0.95f, 0},
                {0.05f, -0.85f}, {0.05f, -0.36f}, {-0.9f, -0.36f}};
    case Form::Tick:
        return {{-0.92f, -0.02f}, {-0.6f, 0.3f},  {-0.26f, -0.05f},
                {0.6f, 0.8f},     {0.92f, 0.48f}, {-0.26f, -0.72f}};
    case Form::Cross:
        return {{-0.8f, 0.5f}, {-0.5f, 0.8f}, {0, 0.3f},  {0.5f, 0.8f},   {0.8f, 0.5f},   {0.3f, 0},
                {0.8f, -0.5f}, {0.5f, -0.8f}, {0, -0.3f}, {-0.5f, -0.8f}, {-0.8f, -0.5f}, {-0.3f, 0}};
    case Form::Plus:
        return {{-0.22f, 0.9f},   {0.22f, 0.9f},   {0.22f, 0.22f}, {0.9f, 0.22f},
                {0.9f, -0.22f},   {0.22f, -0.22f}, {0.22f, -0.9f}, {-0.22f, -0.9f},
                {-0.22f, -0.22f}, {-0.9f, -0.22f}, {-0.9f, 0.22f}, {-0.22f, 0.22f}};
    case Form::Triangle:
        return {{-0.6f, 0.9f}, {0.85f, 0}, {-0.6f, -0.9f}};
    default:
        return {};
    }
}

// Takes the nearest spot on each edge for the distance, and counts the edges crossed by a ray to
// the right for the sign: an odd number means inside. This also holds for shapes with notches.
// Needs at least one corner, and no two neighbours alike, since it divides by the edge's length.
float DistanceToCorners(glm::vec2 point, const Corners& corners) {
    float square = glm::dot(point - corners[0], point - corners[0]);
    bool isInside = false;
    for (size_t i = 0, before = corners.size() - 1; i < corners.size(); before = i++) {
        const glm::vec2 edge = corners[before] - corners[i];
        const glm::vec2 toPoint = point - corners[i];
        const glm::vec2 off =
            toPoint - edge * std::clamp(glm::dot(toPoint, edge) / glm::dot(edge, edge), 0.0f, 1.0f);
        square = std::min(square, glm::dot(off, off));
        const bool crosses = (corners[i].y > point.y) != (corners[before].y > point.y);
        // `crosses` comes first because it rules out level edges, for which edge.y is 0.
        if (crosses && toPoint.x < edge.x * toPoint.y / edge.y)
            isInside = !isInside;
    }
    return isInside ? -std::sqrt(square) : std::sqrt(square);
}

}

float DistanceToBox(glm::vec2 point, glm::vec2 half, float radius) {
    radius = std::clamp(radius, 0.0f, std::min(half.x, half.y));
    // Folds the point into one quarter and measures from the box shrunk by the radius. With half
    // (10, 5) and radius 2, the point (12, 0) gives off (4, -3) and the result 4 - 2 = 2; the
    // middle gives -3 - 2 = -5.
    const glm::vec2 off = glm::abs(point) - half + radius;
    return glm::length(glm::max(off, glm::vec2(0))) + std::min(std::max(off.x, off.y), 0.0f) - radius;
}

float UsualRadius(Form shape, glm::vec2 size) {
    const float side = std::min(size.x, size.y);
    switch (shape) {
    case Form::Square:
        return side * 0.06f;
    case Form::Rounded:
        return side * 0.22f;
    case Form::Card:
        return side * 0.1f;
    case Form::Pill:
    case Form::Bar:
        return side / 2;
    case Form::Panel:
    case Form::Frame:
        // A fixed radius keeps large and small panels alike; half the side is the most that a
        // small one has room for.
        return std::min(22.0f, side / 2);
    case Form::Button:
    case Form::Field:
        return std::min(16.0f, side / 2);
    case Form::Shadow:
        return std::min(32.0f, side / 2);
    default:
        return side * 0.06f;
    }
}

ShapeDistance DistanceTo(Form shape, glm::vec2 half, float radius) {
    // The smaller half is the radius, so these stay round in an oblong area, and `radius` has no
    // say.
    if (shape == Form::Disc || shape == Form::Ring || shape == Form::Glow)
        return [r = std::min(half.x, half.y)](glm::vec2 point) { return glm::length(point) - r; };
    Corners corners = CornersOf(shape);
    if (corners.empty())
        return [=](glm::vec2 point) { return DistanceToBox(point, half, radius); };
    // Round corners: a smaller shape, grown outward.
    for (glm::vec2& corner : corners)
        corner *= half - radius;
    // Growing by the radius restores the size: with half 64 and radius 4, a tip at 1 is placed at
    // 60 and reaches 64 again. The radius must stay below both halves, or the corners fall
    // together.
    return [corners = std::move(corners), radius](glm::vec2 point) {
        return DistanceToCorners(point, corners) - radius;
    };
}

}
