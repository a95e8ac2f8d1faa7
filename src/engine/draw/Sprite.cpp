/*
 * Makes a sprite of a whole texture; the size is read before the picture is moved away.
 */
#include "engine/draw/Sprite.h"

namespace Engine {

std::shared_ptr<const Sprite> Sprite::Whole(std::string name, std::shared_ptr<Texture> picture) {
    auto sprite = std::make_shared<Sprite>();
    sprite->Name = std::move(name);
    sprite->Size = picture ? picture->Size() : glm::vec2(0);
    sprite->Picture = std::move(picture);
    return sprite;
}

}
