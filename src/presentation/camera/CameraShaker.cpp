/*
 * Ties a ShakeController to the battle's camera, and takes the camera's pose at each registration
 * as the one to shake about.
 */
#include "presentation/camera/CameraShaker.h"

#include "engine/world/Camera.h"
#include "presentation/camera/CameraManager.h"

namespace Presentation {

void CameraShaker::Created() {
    SceneSingleton::Created();
    _controller = Owner().Add<ShakeController>();
    _controller->ShakePosition = _controller->ShakeRotation = true;
    const auto manager = CameraManager::Instance();
    manager->OnCameraRegistered.Add({this, &CameraShaker::Bind});
    // A camera registered before this was created is bound at once; the signal binds again after
    // the turn for White.
    if (manager->MainCamera())
        Bind(manager->MainCamera());
}

void CameraShaker::Bind(Engine::Ref<Engine::Camera> camera) {
    const Engine::Transform& pose = camera->Owner().Transform;
    _controller->SetTarget(&camera->Owner(), pose.LocalPosition(), pose.LocalEuler());
}

}
