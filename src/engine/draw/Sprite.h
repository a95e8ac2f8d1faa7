#pragma once

#include "engine/draw/Texture.h"
#include "engine/math/Rectangle.h"

#include <memory>
#include <string>

namespace Engine {

// A named part of a texture, as widgets show it. Held as std::shared_ptr<const Sprite>; none is a valid
// sprite.
struct Sprite {
    // Widths of the rims that keep their size when the sprite is stretched, in layout units.
    struct Rims {
        float Left = 0, Bottom = 0, Right = 0, Top = 0;
        bool Any() const { return Left > 0 || Bottom > 0 || Right > 0 || Top > 0; }
    };

    std::string Name;
    std::shared_ptr<Texture> Picture;
    Rectangle Part{0, 0, 1, 1}; // in texture coordinates
    glm::vec2 Size{0, 0};       // natural size in layout units
    Rims Border;

    // The whole texture; one pixel is one layout unit.
    static std::shared_ptr<const Sprite> Whole(std::string name, std::shared_ptr<Texture> picture);
};

}
