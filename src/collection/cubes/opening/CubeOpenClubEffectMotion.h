#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// Shows the crafting bonus of the player's group league: three cards fly from the league's mark into the
// cube.
class CubeOpenClubEffectMotion final : public Engine::Component {
public:
    // Hides itself when the player has no such bonus.
    void OnShowMotion(Engine::Ref<Engine::SceneObject> target);
    void OnHide();

private:
    DESCRIBED_FIELDS(CubeOpenClubEffectMotion)

    Engine::Routine SendCard(float delay);

    Engine::Ref<Engine::Picture> _clubeMark;
    Engine::Ref<Engine::Text> _clubeName;
    Engine::Ref<Engine::Text> _effectCount;
    std::vector<std::shared_ptr<const Engine::Sprite>> _imagePaths; // two faces
    Engine::Ref<Engine::Picture> _imageContainer;                   // a flying card
    Engine::Ref<Engine::SceneObject> _fromTarget;
    Engine::Ref<Engine::SceneObject> _toTarget;
    Engine::Ref<Engine::SceneObject> _blank; // takes the taps until all cards have landed

    Engine::Ref<Engine::SceneObject> _toTargetObject;
    float _toTargetObjectScale = 1;
    int _destroyCount = 0;
};

}
