#pragma once

#include "foundation/core/SceneSingleton.h"
#include "presentation/camera/ShakeController.h"

namespace Engine {
class Camera;
}

namespace Presentation {

// Shakes the battle's camera: CameraShaker::Instance()->StartShake(info->HitCameraShakeId).
class CameraShaker final : public Foundation::SceneSingleton<CameraShaker> {
public:
    // None, and nothing shakes, for an empty or unknown id.
    std::shared_ptr<ShakeHolder> StartShake(const std::string& id) { return _controller->StartShake(id); }

protected:
    void Created() override;

private:
    void Bind(Engine::Ref<Engine::Camera> camera);

    Engine::Ref<ShakeController> _controller;
};

}
