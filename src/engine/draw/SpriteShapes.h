#pragma once

#include "engine/draw/SpritePainter.h"

#include <functional>

namespace Engine::Detail {

// How far a point lies outside the shape's edge (below 0: inside), in layout units. Points are counted from
// the middle, y up; `half` is half the shape's size.
using ShapeDistance = std::function<float(glm::vec2)>;
ShapeDistance DistanceTo(SpriteRecipe::Form shape, glm::vec2 half, float radius);

float DistanceToBox(glm::vec2 point, glm::vec2 half, float radius);

// Corner radius of stretchable and square shapes that set none.
float UsualRadius(SpriteRecipe::Form shape, glm::vec2 size);

}
