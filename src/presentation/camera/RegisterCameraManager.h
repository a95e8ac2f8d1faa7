#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Camera;
}

namespace Presentation {

// In an arena's scene: names its camera, and what is turned about for the white side (the camera too).
class RegisterCameraManager final : public Engine::Component {
public:
    Engine::Ref<Engine::Camera> Camera;
    std::vector<Engine::Ref<Engine::SceneObject>> RegistObjects;

protected:
    void Created() override;
};

}
