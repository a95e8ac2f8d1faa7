#pragma once

#include "engine/scene/SceneObject.h"
#include "presentation/effects/EffectController.h"
#include "presentation/effects/EffectEntity.h"
#include "presentation/effects/EffectManager.h"

#include <string>

// What an effect hangs on that plays now and has this in its template's name, and none when none plays. With
// an actor's object, only effects at that actor count.
inline Engine::Ref<Engine::SceneObject> ParentOfPlaying(const std::string& effect,
                                                        Engine::Ref<Engine::SceneObject> actor = nullptr) {
    constexpr int mostEffects = 5000; // serials rise, and a test plays fewer
    for (int serial = 1; serial < mostEffects; ++serial) {
        const auto playing = Presentation::EffectManager::Instance()->GetController(serial);
        if (!playing || (actor && !(playing->Parent() && playing->Parent()->IsBelow(*actor))))
            continue;
        for (const auto& entity : playing->EffectList())
            if (entity && entity->Owner().Name().contains(effect))
                return playing->Parent();
    }
    return nullptr;
}
