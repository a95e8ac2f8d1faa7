#pragma once

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

// A place or a direction on the ground, whatever its height: IsAt(x, z).
MATCHER_P2(IsAt, x, z, "") {
    *result_listener << "which is at " << arg.x << ", " << arg.z;
    return glm::distance(glm::vec2(arg.x, arg.z), glm::vec2(x, z)) < 0.02f;
}

MATCHER_P3(IsAt, x, y, z, "") {
    *result_listener << "which is at " << arg.x << ", " << arg.y << ", " << arg.z;
    return glm::distance(glm::vec3(arg), glm::vec3(x, y, z)) < 0.001f;
}
