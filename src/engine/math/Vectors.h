#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

// Beside what glm has (dot, cross, distance, reflect). Angles are in degrees.
namespace Engine {

inline constexpr glm::vec3 Right{1, 0, 0};
inline constexpr glm::vec3 Up{0, 1, 0};
inline constexpr glm::vec3 Forward{0, 0, 1};

// Of length 1; a vector without length stays zero.
glm::vec2 Normalise(glm::vec2 vector);
glm::vec3 Normalise(glm::vec3 vector);

// Two places are the same while less than a hundred-thousandth apart.
bool IsNear(glm::vec2 a, glm::vec2 b);
bool IsNear(glm::vec3 a, glm::vec3 b);

// From 0 to 180; 0 when one of them has no length.
float AngleBetween(glm::vec2 a, glm::vec2 b);
float AngleBetween(glm::vec3 a, glm::vec3 b);
// How far to turn about the axis to come from a to b: -180 to 180. About Up, from Forward toward Right counts
// as positive.
float SignedAngleBetween(glm::vec3 a, glm::vec3 b, glm::vec3 axis);

// From a to b along an arc: turns at an even pace while the length changes evenly. t is clamped.
glm::vec3 Slerp(glm::vec3 a, glm::vec3 b, float t);

}
