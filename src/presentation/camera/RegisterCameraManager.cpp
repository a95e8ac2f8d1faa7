/*
 * Hands the arena's camera and mirrored objects to the CameraManager on creation, which must
 * happen before SetTeamCamera, as that works only on what is registered.
 */
#include "presentation/camera/RegisterCameraManager.h"

#include "engine/reflect/Describe.h"
#include "engine/world/Camera.h"
#include "presentation/camera/CameraManager.h"

DESCRIBE_COMPONENT(Presentation::RegisterCameraManager, (), (Camera, RegistObjects), ())

namespace Presentation {

void RegisterCameraManager::Created() {
    const auto manager = CameraManager::Instance();
    manager->RegisterCamera(Camera);
    for (const auto& object : RegistObjects)
        manager->RegisterObject(object);
}

}
