#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace Engine {
class Text;
}

namespace Hud {

// During a story stage: the stars that are still to be had, what they ask for, and the turns taken.
class MissionStarsContainer final : public Engine::Component {
public:
    void SetStarCount(int count);
    void SetConditionText(std::string text);
    void SetTurnCount(int count);

private:
    DESCRIBED_FIELDS(MissionStarsContainer)

    std::vector<Engine::Ref<Engine::SceneObject>> _stars;
    Engine::Ref<Engine::Text> _conditionText;
    Engine::Ref<Engine::Text> _turnCountText;
};

}
