#pragma once

#include <glm/vec3.hpp>

namespace Engine {

// An upright box in the world.
struct Bounds {
    glm::vec3 Low{0}, High{0};

    glm::vec3 Centre() const { return (Low + High) * 0.5f; }
    glm::vec3 Size() const { return High - Low; }
    // A point on the surface counts as inside.
    bool Contains(glm::vec3 point) const {
        return point.x >= Low.x && point.y >= Low.y && point.z >= Low.z && point.x <= High.x &&
               point.y <= High.y && point.z <= High.z;
    }
    // About the same centre, each side so many times as long.
    Bounds Scaled(float factor) const {
        return {Centre() - Size() * (factor / 2), Centre() + Size() * (factor / 2)};
    }
};

}
