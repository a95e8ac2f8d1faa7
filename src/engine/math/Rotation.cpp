#include "engine/math/Rotation.h"

#include <glm/gtc/constants.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

glm::quat FromEuler(glm::vec3 degrees) {
    const glm::vec3 radians = glm::radians(degrees);
    return glm::angleAxis(radians.y, glm::vec3(0, 1, 0)) * glm::angleAxis(radians.x, glm::vec3(1, 0, 0)) *
           glm::angleAxis(radians.z, glm::vec3(0, 0, 1));
}

glm::vec3 ToEuler(const glm::quat& rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    const float sinX = std::clamp(-m[2][1], -1.f, 1.f);
    glm::vec3 angles(std::asin(sinX), 0, 0);
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(m[2][0], m[2][2]);
        angles.z = std::atan2(m[0][1], m[1][1]);
    } else { // looking straight up or down, heading and roll are one turn
        angles.y = std::atan2(-m[0][2], m[0][0]);
    }
    glm::vec3 degrees = glm::degrees(angles);
    for (int i = 0; i < 3; ++i)
        if (degrees[i] < 0)
            degrees[i] += 360;
    return degrees;
}

}
