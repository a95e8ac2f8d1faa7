#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

// Turns, in a world where y is up and z is forward: a turn by a about y takes forward to (sin a, 0, cos a).
// Angles are in degrees.
namespace Engine {

// About z first, then x, then the world's vertical.
glm::quat FromEuler(glm::vec3 degrees);
glm::vec3 ToEuler(const glm::quat& rotation); // each in [0, 360)

}
