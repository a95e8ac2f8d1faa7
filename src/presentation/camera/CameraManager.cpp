/*
 * Puts the battle's scene before the eyes of one side. An arena first hands over its main camera
 * and the objects to turn, and SetTeamCamera then does the work: it readies the cameras, turns
 * those objects for White, starts the director and raises OnCameraRegistered. Registration has to
 * come first, since without a main camera SetTeamCamera only logs a warning.
 */
#include "presentation/camera/CameraManager.h"

#include "engine/math/Rotation.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Camera.h"
#include "foundation/core/Debug.h"
#include "presentation/Viewer.h"
#include "presentation/camera/CameraDirector.h"

namespace Presentation {

using namespace Engine;
using Common::Types::TeamType;

namespace {

// The half turn stands on the left, so it goes about the world's vertical axis however the object
// is already turned: a heading of 30 degrees becomes 210.
void TurnAbout(Transform& transform) {
    transform.SetWorldRotation(About({0, 1, 0}, 180) * transform.WorldRotation());
    transform.SetWorldPosition(Viewer::Mirrored(transform.WorldPosition()));
}

Ref<Canvas> CanvasOn(Ref<SceneObject> object) {
    return object ? object->Get<Canvas>() : nullptr;
}

}

void CameraManager::Created() {
    SceneSingleton::Created();
    _director = SceneObject::Create("CameraDirector")->Add<CameraDirector>();
}

void CameraManager::SetTeamCamera(TeamType team) {
    if (!_mainCamera)
        return Debug::LogWarning("The scene has registered no battle camera");
    InitCamera(team);
    if (team == TeamType::White)
        for (const auto& object : _mirrorObjects)
            if (object)
                TurnAbout(object->Transform);
    _director->Init(_mainCamera, team);
    // Last, because listeners such as CameraShaker read the camera's pose here as its resting
    // place, and the turn for White must already be in it.
    OnCameraRegistered(_mainCamera);
}

void CameraManager::InitCamera(TeamType team) {
    SceneObject& object = _mainCamera->Owner();
    object.SetShown(true);
    object.SetName(TypeOf<TeamType>().ToText(&team) + " Camera");

    const auto child = object.Child("UI Camera");
    // Set to null when the child is missing, which also ends the setup of the canvases below.
    _uiCamera = child ? child->Get<Camera>() : nullptr;
    if (!_uiCamera)
        return;
    _uiCamera->SetOrthographic(_mainCamera->IsOrthographic());
    _uiCamera->SetOrthographicSize(_mainCamera->OrthographicSize());

    const auto tagged = Scenes::FindByTag("InGame_MainCanvas");
    const auto mainCanvas = tagged.empty() ? nullptr : CanvasOn(tagged.front());
    if (!mainCanvas)
        return;
    mainCanvas->SetCamera(_uiCamera);
    // Reached only when the main canvas was found.
    if (const auto gauges = CanvasOn(Scenes::Find("Gauge Canvas")))
        gauges->SetCamera(_uiCamera);
}

bool CameraManager::IsOrthographicMode() const {
    return _mainCamera && _mainCamera->IsOrthographic();
}

void CameraManager::SetOrthographicSize(float size) {
    for (const auto& camera : {_mainCamera, _uiCamera})
        if (camera)
            camera->SetOrthographicSize(size);
}

}
