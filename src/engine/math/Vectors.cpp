/*
 * Normalises, compares and turns vectors; the templates serve two and three dimensions alike.
 * Slerp turns the direction with ShortestArc and blends the length apart from it.
 */
#include "engine/math/Vectors.h"

#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>

namespace Engine {
namespace {

template <class Vector>
Vector NormaliseAny(Vector vector) {
    const float length = glm::length(vector);
    // Too short a vector has no usable direction and gives 0, while NaN is passed on.
    return length > 1e-5f || std::isnan(length) ? vector / length : Vector(0);
}

template <class Vector>
float AngleBetweenAny(Vector a, Vector b) {
    const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
    if (lengths < 1e-15f)
        return 0;
    // Rounding can push the cosine past 1, where acos gives NaN.
    return glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

}

glm::vec2 Normalise(glm::vec2 vector) {
    return NormaliseAny(vector);
}
glm::vec3 Normalise(glm::vec3 vector) {
    return NormaliseAny(vector);
}

bool IsNear(glm::vec2 a, glm::vec2 b) {
    // Squared, so this means closer than 0.00001.
    return glm::dot(a - b, a - b) < 1e-10f;
}
bool IsNear(glm::vec3 a, glm::vec3 b) {
    return glm::dot(a - b, a - b) < 1e-10f;
}

float AngleBetween(glm::vec2 a, glm::vec2 b) {
    return AngleBetweenAny(a, b);
}
float AngleBetween(glm::vec3 a, glm::vec3 b) {
    return AngleBetweenAny(a, b);
}

float SignedAngleBetween(glm::vec3 a, glm::vec3 b, glm::vec3 axis) {
    const float angle = AngleBetween(a, b);
    // From (0, 0, 1) to (1, 0, 0) about (0, 1, 0) is +90; the other way round is -90.
    return glm::dot(axis, glm::cross(a, b)) < 0 ? -angle : angle;
}

glm::vec3 Slerp(glm::vec3 a, glm::vec3 b, float t) {
    t = Clamp01(t);
    const glm::vec3 from = Normalise(a), to = Normalise(b);
    // Without a direction there is nothing to turn, so the vectors are blended straight.
    if (from == glm::vec3(0) || to == glm::vec3(0))
        return Lerp(a, b, t);
    // Lengths 2 and 4 give 3 half-way.
    const float length = Lerp(glm::length(a), glm::length(b), t);
    return glm::slerp(glm::quat(1, 0, 0, 0), ShortestArc(from, to), t) * from * length;
}

}
