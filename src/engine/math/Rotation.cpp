/*
 * Converts between angles and quaternions, and builds turns from directions. LookRotation falls
 * back on ShortestArc when `up` gives no sideways axis.
 */
#include "engine/math/Rotation.h"

#include "engine/math/Numbers.h"
#include "engine/math/Vectors.h"

#include <glm/gtc/constants.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

glm::quat FromEuler(glm::vec3 degrees) {
    const glm::vec3 radians = glm::radians(degrees);
    // The rightmost factor acts first, hence z, x, y from right to left.
    return glm::angleAxis(radians.y, glm::vec3(0, 1, 0)) * glm::angleAxis(radians.x, glm::vec3(1, 0, 0)) *
           glm::angleAxis(radians.z, glm::vec3(0, 0, 1));
}

glm::vec3 ToEuler(const glm::quat& rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    // m[2] is where forward ends up, and its height is minus the sine of the x angle. Rounding may
    // pass 1, where asin gives NaN.
    const float sinX = std::clamp(-m[2][1], -1.f, 1.f);
    glm::vec3 angles(std::asin(sinX), 0, 0);
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(m[2][0], m[2][2]);
        angles.z = std::atan2(m[0][1], m[1][1]);
    } else { // looking straight up or down, heading and roll are one turn
        // The whole turn goes to y, and z stays 0.
        angles.y = std::atan2(-m[0][2], m[0][0]);
    }
    // Negative angles come out as -90 to 270.
    glm::vec3 degrees = glm::degrees(angles);
    // What rounding has left just below 0 is no turn, not a full one.
    for (int i = 0; i < 3; ++i)
        degrees[i] = degrees[i] < -0.001f ? degrees[i] + 360 : std::max(degrees[i], 0.f);
    return degrees;
}

glm::quat About(glm::vec3 axis, float degrees) {
    return glm::angleAxis(glm::radians(degrees), Normalise(axis));
}

glm::quat LookRotation(glm::vec3 direction, glm::vec3 up) {
    const glm::vec3 z = Normalise(direction);
    if (z == glm::vec3(0))
        return glm::quat(1, 0, 0, 0);
    const glm::vec3 x = Normalise(glm::cross(up, z));
    if (x == glm::vec3(0)) // straight up or down: no side is the top
        return ShortestArc(Forward, z);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

glm::quat ShortestArc(glm::vec3 from, glm::vec3 to) {
    from = Normalise(from);
    to = Normalise(to);
    const float cosine = glm::dot(from, to);
    // This quaternion has the right axis and proportions for half the angle; normalising does the
    // rest without trigonometry. At 90 degrees, w is 1 / sqrt(2).
    if (cosine > -0.999999f)
        return glm::normalize(glm::quat(1 + cosine, glm::cross(from, to)));
    // The part of the vertical that lies across `from`. It vanishes when `from` is itself
    // vertical, and Right serves instead.
    glm::vec3 axis = Up - from * from.y;
    if (glm::dot(axis, axis) < 1e-6f)
        axis = Right;
    return glm::angleAxis(glm::pi<float>(), glm::normalize(axis));
}

glm::quat Nlerp(const glm::quat& a, const glm::quat& b, float t) {
    t = Clamp01(t);
    // b and -b are the same turn; the sign picks the nearer one.
    return glm::normalize(a * (1 - t) + b * (glm::dot(a, b) < 0 ? -t : t));
}

}
