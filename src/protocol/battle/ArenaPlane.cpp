/*
 * Maps the ground to the scene and back; the height is 0 one way and dropped the other.
 */
#include "protocol/battle/ArenaPlane.h"

#include "protocol/battle/Vector2.pb.h"

#include <cmath>

namespace Common::Protocol::Battle {

glm::vec3 ToScene(const Vector2& onGround) {
    return {onGround.x(), 0, onGround.y()};
}

Vector2 ToWire(const glm::vec3& inScene) {
    Vector2 onGround;
    onGround.set_x(inScene.x);
    onGround.set_y(inScene.z);
    return onGround;
}

bool IsPlace(const Vector2& onGround) {
    constexpr float farthest = 1000;
    // Comparing a NaN gives false, so it is refused here as well.
    return std::abs(onGround.x()) <= farthest && std::abs(onGround.y()) <= farthest;
}

}
