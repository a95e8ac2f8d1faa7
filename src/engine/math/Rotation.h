#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

// Turns, in a world where y is up and z is forward: a turn by a about y takes forward to (sin a, 0, cos a).
// Angles are in degrees.
namespace Engine {

// About z first, then x, then the world's vertical.
glm::quat FromEuler(glm::vec3 degrees);
glm::vec3 ToEuler(const glm::quat& rotation); // each in [0, 360)

glm::quat About(glm::vec3 axis, float degrees);

// Turns forward into the direction and keeps the top toward `up`. Without a direction: no turn at all; see
// also Transform::LookAlong.
glm::quat LookRotation(glm::vec3 direction, glm::vec3 up = {0, 1, 0});

// The smallest turn that takes one direction into the other. Where they are opposed there are many: then it
// turns about the vertical, if that lies across.
glm::quat ShortestArc(glm::vec3 from, glm::vec3 to);

// From a to b the short way; t is clamped. Cheaper than slerp, and a little faster half-way.
glm::quat Nlerp(const glm::quat& a, const glm::quat& b, float t);

}
