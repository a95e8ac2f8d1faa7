#pragma once

#include "engine/draw/Geometry.h"
#include "engine/math/Rectangle.h"

#include <span>

namespace Engine {

struct Sprite;

// Fill a Geometry with shapes. Flat ones lie in the x-y plane, y up; a missing sprite gives a plain
// rectangle.
namespace Shapes {

enum class Fill {
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Clockwise,
    CounterClockwise
}; // round: from the top

void AddSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint);
// The part of the sprite that a gauge at `amount` (0 to 1) shows.
void AddFilledSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint,
                     Fill fill, float amount);
// Keeps the rims' size and stretches the rest; rims shrink together when the area is smaller than they are.
void AddSlicedSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint,
                     bool fillCentre = true);
// Repeats the sprite at its natural size.
void AddTiledSprite(Geometry& geometry, const Sprite* sprite, const Rectangle& area, const Colour& tint);
// A part of a texture, for pictures that are not sprites.
void AddPicture(Geometry& geometry, const Rectangle& area, const Rectangle& texturePart, const Colour& tint);
// A plain panel with round corners and soft edges; `lower` and `upper` are its colours there.
void AddPanel(Geometry& geometry, const Rectangle& area, float radius, const Colour& lower,
              const Colour& upper, float softness = 1);

// A line through all points, as wide everywhere, with mitred corners. The texture runs along it: 0 at the
// first point, 1 at the last. `facing` is the direction from which it is looked at.
void AddLine(Geometry& geometry, std::span<const glm::vec3> points, float startWidth, float endWidth,
             const Colour& start, const Colour& end, glm::vec3 facing = {0, 0, -1}, bool closed = false);

// For lit meshes.
void AddCube(Geometry& geometry, glm::vec3 centre, glm::vec3 size, const Colour& tint = Colour::White);
void AddPlane(Geometry& geometry, float size, int steps = 1, const Colour& tint = Colour::White);
void AddSphere(Geometry& geometry, glm::vec3 centre, float radius, int segments = 24,
               const Colour& tint = Colour::White);
// A standing cylinder whose edges are rounded off by `bevel`: a coin, a pillar or a monster's disc. The
// texture lies on its top, upright when seen from above with +z upward.
void AddDisc(Geometry& geometry, glm::vec3 centre, float radius, float height, float bevel = 0,
             int segments = 40, const Colour& tint = Colour::White);

}
}
