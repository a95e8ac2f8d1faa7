#pragma once

#include "presentation/scenery/GroundPattern.h"

namespace Presentation {

// Tiles in plain colours, which cost next to nothing to draw: a lawn's squares, planks, the stones of a wall.
//
//     <Paving size="34 48" columns="6" rows="8" colors="#7CD07C, #72C674" gap="0.2" radius="0.5"/>
class Paving final : public GroundPattern {
protected:
    void AddCell(Engine::Geometry& shape, const Cell& cell) override;

private:
    DESCRIBED_FIELDS(Paving)

    std::vector<Engine::Colour> _colors; // in turn, along rows and along columns
    float _gap = 0;
    float _radius = 0;    // of the corners
    float _softness = 0;  // over so many units the edges fade out
    float _variation = 0; // by how much a tile may be lighter or darker
    float _shade = 0;     // by how much its lower edge is darker
    float _fade = 0;      // or fainter; below 0 it is the upper edge
};

}
