#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

namespace Engine {
class WorldGraphic;
}

namespace Battle {

// Lets the arrows on a leg of the hint's line run toward its end.
class HintGuideScroller final : public Engine::Component {
public:
    void SetLength(float length);

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(HintGuideScroller)

    int _materialIndex = 0;
    Engine::Ref<Engine::WorldGraphic> _renderer;
    float scrollSpeed = 2;
    glm::vec2 _range{-1, 6};
    float _minLength = 7;
};

}
