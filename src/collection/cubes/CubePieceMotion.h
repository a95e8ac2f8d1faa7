#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <vector>

namespace UI2 {

// Moves one of a cube's six pieces out to a set place and back.
class CubePieceMotion final : public Engine::Component {
public:
    // `speed` is the time of each way.
    Engine::Tween OnTween(size_t index, float speed, float delay);

private:
    DESCRIBED_FIELDS(CubePieceMotion)

    std::vector<Engine::Ref<Engine::SceneObject>> _pieces;
    std::vector<glm::vec3> _localPosition{{90, -35, 0}, {3, -28, 0}, {-88, -40, 0},
                                          {58, 38, 0},  {8, 112, 0}, {-67, 53, 0}};
    std::vector<glm::vec3> _orgPosition;
};

}
