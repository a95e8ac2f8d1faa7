/*
 * Builds a band through its points anew for each picture and draws it in world space. The setters
 * only store values and call LookChanged; the geometry is made in Draw.
 */
#include "engine/world/LineGraphic.h"

#include "engine/draw/Shapes.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Engine::LineGraphic, (Engine::WorldGraphic),
                   (_points, _local, _closed, _width, _startColour, _endColour, _faces), (), PlainNames(),
                   Element("_startColour", "startColor"), Element("_endColour", "endColor"))

namespace Engine {

void LineGraphic::SetPoint(int index, glm::vec3 point) {
    if (index < 0 || index >= std::ssize(_points))
        throw IndexError(fmt::format("The line of {} has no point {}", Owner().Path(), index));
    _points[size_t(index)] = point;
    LookChanged();
}

void LineGraphic::SetWidth(float start, float end) {
    _width = {start, end};
    LookChanged();
}

void LineGraphic::Draw(Renderer& renderer) {
    std::vector<glm::vec3> points = _points;
    // Local points are converted in a copy at each drawing, so the line follows its object while
    // _points stays relative. The identity matrix below keeps the object's placement from being
    // applied twice.
    if (_local)
        for (glm::vec3& point : points)
            point = Owner().Transform.ToWorld(point);
    _shape.Clear();
    Shapes::AddLine(_shape, points, _width.x, _width.y, _startColour, _endColour, Front(_faces, renderer),
                    _closed);
    DrawShape(renderer, _shape, glm::mat4(1));
}

}
