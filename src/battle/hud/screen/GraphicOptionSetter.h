#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace UI2 {
class IndexedComponent;
}

namespace Hud {

// Gives parts of the screen the look of the player's graphics level.
class GraphicOptionSetter final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(GraphicOptionSetter)

    std::vector<Engine::Ref<UI2::IndexedComponent>> _indexedGraphicOptions;
};

}
