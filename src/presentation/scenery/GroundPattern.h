#pragma once

#include "engine/math/Rectangle.h"
#include "engine/world/MeshGraphic.h"

#include <glm/vec2.hpp>

#include <random>

namespace Presentation {

// Something that repeats over a rectangle of the ground, cell by cell, and is drawn as one mesh. Patterns lie
// under everything else, each over those of a lower `order`.
class GroundPattern : public Engine::MeshGraphic {
protected:
    struct Cell {
        Engine::Rectangle Area; // x and z, from the object's place
        int Column;
        int Row; // from the top
    };

    void Created() override;
    const Engine::Material& UsualLook() const override;

    virtual void AddCell(Engine::Geometry& shape, const Cell& cell) = 0;
    float Chance(); // from -1 to 1, the same in every battle

    glm::vec2 _size{1, 1};

private:
    DESCRIBED_FIELDS(GroundPattern)

    int _columns = 1;
    int _rows = 1;
    bool _staggered = false; // every other row is shifted by half a cell, as bricks are
    int _seed = 1;

    std::minstd_rand _chance;
};

}
