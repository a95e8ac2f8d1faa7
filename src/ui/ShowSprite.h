#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"

namespace UI2 {

// Shows the picture with this sprite, or hides it for none. A picture that the layout has left out is passed
// over.
inline void ShowSprite(Engine::Ref<Engine::Picture> picture, std::shared_ptr<const Engine::Sprite> sprite) {
    if (!picture)
        return;
    picture->Owner().SetShown(sprite != nullptr);
    picture->SetSprite(std::move(sprite));
}

}
