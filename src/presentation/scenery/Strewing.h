#pragma once

#include "presentation/scenery/GroundPattern.h"

namespace Presentation {

// Its sprite many times over, never twice quite the same: a wood, flowers, waves.
//
//     <Strewing sprite="Pine" size="60 12" columns="9" rows="2" height="5 7" scatter="0.4"/>
class Strewing final : public GroundPattern {
protected:
    void AddCell(Engine::Geometry& shape, const Cell& cell) override;

private:
    DESCRIBED_FIELDS(Strewing)

    glm::vec2 _height{1, 1}; // the least and the most
    float _scatter = 0.8f;   // 0 is the middle of its cell, 1 anywhere in it
    float _share = 1;        // of the cells that have one
};

}
