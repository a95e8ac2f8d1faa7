#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"

namespace UI2::Lobby::Battle {

// What a new player has not come to yet is neither seen nor touched, but stays awake to hear when they have.
inline void Reveal(Engine::SceneObject& object, bool revealed) {
    const auto group = object.GetOrAdd<Engine::FadeGroup>();
    group->SetAlpha(revealed ? 1 : 0);
    group->SetBlocksTouches(revealed);
}

}
