#pragma once

#include <glm/vec3.hpp>

namespace Battle {

// Whether a point lies between the arena's four walls. They are measured once, in the first battle that asks.
class MapChecker {
public:
    // `offset` grows the point: with 2 it is still inside while 2 units beyond a wall.
    static bool Inner(glm::vec3 position, float offset);
};

}
