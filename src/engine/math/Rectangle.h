/*
 * Describes a rectangle by its lower left corner and its size, and derives the other corners, the
 * centre and the tests from these.
 */
#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

namespace Engine {

// An upright rectangle; y grows upward, so the corner (X, Y) is the lower left one.
struct Rectangle {
    float X = 0, Y = 0, Width = 0, Height = 0;

    static Rectangle FromCorners(glm::vec2 low, glm::vec2 high) {
        // A `high` below `low` gives a negative size, which IsEmpty reports as empty.
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    }

    float Right() const { return X + Width; }
    float Top() const { return Y + Height; }
    glm::vec2 Low() const { return {X, Y}; }
    glm::vec2 High() const { return {X + Width, Y + Height}; }
    glm::vec2 Size() const { return {Width, Height}; }
    glm::vec2 Centre() const { return {X + Width / 2, Y + Height / 2}; }
    bool IsEmpty() const { return Width <= 0 || Height <= 0; }

    bool Contains(glm::vec2 point) const {
        // Points on all four edges count as inside.
        return point.x >= X && point.y >= Y && point.x <= Right() && point.y <= Top();
    }
    bool Overlaps(const Rectangle& other) const {
        // Touching is not overlapping: spans 0 to 1 and 1 to 2 share an edge but no area.
        return X < other.Right() && other.X < Right() && Y < other.Top() && other.Y < Top();
    }

    friend bool operator==(const Rectangle&, const Rectangle&) = default;
};

}
