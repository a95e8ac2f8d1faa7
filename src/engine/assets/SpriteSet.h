#pragma once

#include "engine/draw/Sprite.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace Engine {

// The sprites of one sheet, as an asset of the sheet's name.
class SpriteSet {
public:
    std::string Name;
    std::vector<std::shared_ptr<const Sprite>> Sprites;

    // The first of exactly this name, or none.
    std::shared_ptr<const Sprite> Find(std::string_view name) const {
        const auto found = std::ranges::find(Sprites, name, &Sprite::Name);
        return found != Sprites.end() ? *found : nullptr;
    }
};

}
