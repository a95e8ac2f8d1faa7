/*
 * Puts at most one square picture in a cell, and lets Chance decide whether it is there, where and
 * how large.
 */
#include "presentation/scenery/Strewing.h"

#include "engine/draw/Shapes.h"
#include "engine/reflect/ValueForms.h"

DESCRIBE_COMPONENT(Presentation::Strewing, (Presentation::GroundPattern), (_height, _scatter, _share), (),
                   PlainNames())

namespace Presentation {

using namespace Engine;

void Strewing::AddCell(Geometry& shape, const Cell& cell) {
    // A skipped cell costs one draw and a filled one four, so a change of _share also moves and
    // resizes the pictures that follow.
    if (std::abs(Chance()) > _share)
        return;
    const glm::vec2 shift{Chance(), Chance()};
    const glm::vec2 middle = cell.Area.Centre() + shift * cell.Area.Size() * (_scatter / 2);
    const float half = std::lerp(_height.x, _height.y, std::abs(Chance())) / 2;
    Shapes::AddPicture(shape, Rectangle::FromCorners(middle - half, middle + half), {0, 0, 1, 1},
                       Colour::White);
}

}
