#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"

namespace Social {

// Shows or hides a page by its fade group, so that it goes on hearing events.
inline void Reveal(const Engine::Component& page, bool isShown) {
    const auto group = page.Get<Engine::FadeGroup>();
    group->SetAlpha(isShown ? 1 : 0);
    group->SetBlocksTouches(isShown);
}

}
