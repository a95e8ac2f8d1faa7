#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Camera;
}

namespace Presentation {

// Applies the player's graphics setting once more, and only then switches its camera on.
class ResolutionSetter final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ResolutionSetter)

    Engine::Ref<Engine::Camera> _camera;
};

}
