#pragma once

#include "protocol/battle/Forward.h"

#include <glm/vec3.hpp>

namespace Common::Protocol::Battle {

// Messages describe the ground of the arena: their (x, y) is (x, 0, y) in the scene.
glm::vec3 ToScene(const Vector2& onGround);
Vector2 ToWire(const glm::vec3& inScene);

// Whether it is a place at all: neither NaN nor so far away that reckoning with it gives none.
bool IsPlace(const Vector2& onGround);

}
