#pragma once

#include "engine/world/WorldGraphic.h"

#include <glm/vec2.hpp>

namespace Engine {

// A flat picture in the world: a mark on the floor, an icon over a head. Without a sprite it is a rectangle
// in its colour, or whatever its material makes of one.
//
//     <SpriteGraphic sprite="effect:Ring" size="8" faces="Ground"/>
class SpriteGraphic : public WorldGraphic {
public:
    glm::vec2 Size() const { return _size; } // in world units, at scale 1
    void SetSize(glm::vec2 size);
    void SetFacing(Facing facing);

    void Draw(Renderer& renderer) override;

private:
    DESCRIBED_FIELDS(SpriteGraphic)

    glm::vec2 _size{1, 1};
    glm::vec2 _pivot{0.5f, 0.5f}; // the part of it that lies at the object's place
    Facing _faces = Facing::Object;
};

}
