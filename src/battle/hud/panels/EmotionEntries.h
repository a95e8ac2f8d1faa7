#pragma once

#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Hud {

// The buttons of an emotion menu: one for each thing that a summoner can say.
struct EmotionEntries {
    // `choose` gets the place of the emotion among the summoner's.
    void Build(int summonerId, const Engine::Action<int>& choose, const Engine::Action<>& close);
    // A blocked entry only closes the menu.
    void SetBlocked(bool blocked) const;
    bool Contains(Engine::Ref<Engine::SceneObject> object) const;

    // What is copied for a picture and for a phrase, and the grids that take the copies.
    Engine::Ref<Engine::SceneObject> IconEmotion;
    Engine::Ref<Engine::SceneObject> TextEmotion;
    Engine::Ref<Engine::SceneObject> IconEmotions;
    Engine::Ref<Engine::SceneObject> TextEmotions;

    std::vector<Engine::Ref<Engine::SceneObject>> Roots;
};

}
