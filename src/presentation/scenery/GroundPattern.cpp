/*
 * Builds one mesh over a rectangle centred on the object. Created walks the rows from the top and
 * calls the derived class's AddCell for each cell, which adds to the shared geometry and may draw
 * from Chance. The cells share one seeded generator, so the order of the walk and the number of
 * draws in each cell decide the look.
 */
#include "presentation/scenery/GroundPattern.h"

#include "engine/draw/Geometry.h"
#include "engine/draw/Material.h"
#include "engine/reflect/ValueForms.h"

DESCRIBE_COMPONENT(Presentation::GroundPattern, (Engine::WorldGraphic),
                   (_size, _columns, _rows, _staggered, _seed), (), PlainNames())

namespace Presentation {

using namespace Engine;

void GroundPattern::Created() {
    _chance.seed(static_cast<uint32_t>(_seed) * 2654435761u);
    const glm::vec2 step = _size / glm::vec2(_columns, _rows);
    const glm::vec2 half = _size / 2.f;
    Geometry shape;
    for (int row = 0; row < _rows; ++row) {
        const bool isShifted = _staggered && row % 2 == 1;
        const float top = half.y - static_cast<float>(row) * step.y;
        // A shifted row has one cell more. With size 8 and 4 columns its cells begin at -5, -3,
        // -1, 1 and 3, and the clamping below cuts the first and the last to half their width.
        for (int column = 0; column < _columns + isShifted; ++column) {
            const float left = (static_cast<float>(column) - (isShifted ? 0.5f : 0)) * step.x - half.x;
            AddCell(shape, {Rectangle::FromCorners({std::max(left, -half.x), top - step.y},
                                                   {std::min(left + step.x, half.x), top}),
                            column, row});
        }
    }
    for (Vertex& vertex : shape.Vertices) // shapes are made standing
        std::swap(vertex.Position.y, vertex.Position.z);
    SetMesh(std::make_shared<Mesh>(std::move(shape)));
}

float GroundPattern::Chance() {
    // The remainder runs from 0 to 2000, so both ends can occur: 0 gives -1, 1000 gives 0 and 2000
    // gives 1.
    return static_cast<float>(_chance() % 2001) / 1000 - 1;
}

const Material& GroundPattern::UsualLook() const {
    static const Material underAll = [] {
        Material plain;
        plain.SetRenderQueue(1000);
        return plain;
    }();
    return underAll;
}

}
