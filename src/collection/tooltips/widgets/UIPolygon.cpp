/*
 * Draws a polygon as a ring of quads, one for each side. The drawing calls only store the numbers
 * and report a changed shape; the corners are worked out when the shape is built. A new texture
 * reports a changed look and leaves the shape alone.
 */
#include "collection/tooltips/widgets/UIPolygon.h"

#include "engine/draw/Texture.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

DESCRIBE_COMPONENT(UI2::UIPolygon, (Engine::Graphic),
                   (_texture, _fill, _thickness, _sides, _rotation, _verticesDistances), ())

namespace UI2 {

using namespace Engine;

void UIPolygon::DrawPolygon(int sides) {
    // A negative count must become 0 here, as it would turn into a huge size for the vector.
    DrawPolygon(sides, std::vector<float>(std::max(sides, 0), 1));
}

void UIPolygon::DrawPolygon(int sides, std::vector<float> distances, float rotation) {
    _sides = std::max(sides, 0);
    _verticesDistances = std::move(distances);
    _verticesDistances.resize(_sides);
    _rotation = rotation;
    ShapeChanged();
}

void UIPolygon::SetTexture(std::shared_ptr<Texture> texture) {
    _texture = std::move(texture);
    LookChanged();
}

void UIPolygon::BuildShape(Geometry& shape, const Rectangle& area) const {
    const float size = std::min(area.Width, area.Height);
    // A pivot of 0.5 and a shorter side of 100 give a radius of 50.
    const float radius = Owner().Transform.Pivot().x * size;
    const float thickness = std::max(0.f, std::min(_thickness, size / 2));
    struct Spoke {
        glm::vec3 Outer, Inner;
    };
    const auto spoke = [&](int corner) {
        // The counts can differ, as at first with three sides and no distances; then each corner
        // gets the full radius.
        const float reach =
            radius * (std::ssize(_verticesDistances) == _sides ? _verticesDistances[corner] : 1);
        // With 4 sides and rotation 270, corner 0 points to (0, 1) and corner 1, at 360 degrees,
        // to (-1, 0).
        const float angle = glm::radians(360.f * float(corner) / float(_sides) + _rotation);
        const glm::vec3 direction{-std::cos(angle), -std::sin(angle), 0};
        // Filled, the inner points meet in the centre and each quad shrinks to a triangle. The
        // outline's thickness is measured along the spoke, and a spoke shorter than it ends in the
        // centre too.
        return Spoke{direction * reach, direction * (_fill ? 0 : std::max(reach - thickness, 0.f))};
    };
    for (int corner = 0; corner < _sides; ++corner) {
        const Spoke from = spoke(corner), to = spoke((corner + 1) % _sides);
        shape.AddQuad({.Position = from.Outer, .Texture = {0, 1}}, {.Position = to.Outer, .Texture = {1, 1}},
                      {.Position = to.Inner, .Texture = {1, 0}}, {.Position = from.Inner, .Texture = {0, 0}});
    }
}

}
