#pragma once

#include "engine/draw/Geometry.h"
#include "engine/world/WorldGraphic.h"

namespace Engine {

// A band through points: an aiming line, a chain, a beam, a ribbon, the rim of a range. Its texture runs
// along it from the first point to the last.
//
//     <LineGraphic material="material:GuideLine" width="1.4" faces="Ground"/>
class LineGraphic : public WorldGraphic {
public:
    // Places in the world, or relative to its object when it is `local`. There are two at first.
    const std::vector<glm::vec3>& Points() const { return _points; }
    void SetPoint(int index, glm::vec3 point); // IndexError when there is none

    // At the first point and at the last, in world units.
    void SetWidth(float start, float end);

    void Draw(Renderer& renderer) override;

private:
    DESCRIBED_FIELDS(LineGraphic)

    std::vector<glm::vec3> _points{{0, 0, 0}, {0, 0, 1}};
    bool _local = false;
    bool _closed = false;
    glm::vec2 _width{1, 1};
    Colour _startColour = Colour::White;
    Colour _endColour = Colour::White;
    Facing _faces = Facing::Camera;

    Geometry _shape; // keeps its memory from picture to picture
};

}
