#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"

namespace UI2 {

// Shows or hides an object by its fade group. Unlike a hidden object it stays awake, and goes on hearing
// events.
inline void Reveal(Engine::SceneObject& object, bool isShown) {
    const auto group = object.GetOrAdd<Engine::FadeGroup>();
    group->SetAlpha(isShown ? 1 : 0);
    group->SetBlocksTouches(isShown);
}

}
