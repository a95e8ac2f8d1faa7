#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Picture;
}

namespace Hud {

// A mark on the enemy summoner's gauge, won when its hit points fall that far.
struct Star {
    void OnSetData(float ratio);
    void PlayBonusGoldActiveAnim() const;
    bool IsLit() const { return obj->IsShown(); }

    float Ratio = 0;
    Engine::Ref<Engine::SceneObject> obj; // the lit star; its parent hangs on the gauge's left edge
    Engine::Ref<Engine::SceneObject> bar;
    Engine::Ref<Engine::Picture> deactivatedImage;
    Engine::Ref<Engine::Picture> image;
    Engine::Ref<Engine::SceneObject> bonusGold; // against a stronger deck
    Engine::Ref<Engine::Picture> bonusGoldLight;
    Engine::Ref<Engine::SceneObject> effectObj;
};

}
