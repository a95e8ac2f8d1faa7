#pragma once

#include "foundation/core/SceneSingleton.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Camera;
}

namespace Presentation {

class CameraDirector;

// Knows the cameras of the battle's scene, and turns them to the player's side.
class CameraManager final : public Foundation::SceneSingleton<CameraManager> {
public:
    // At the end of every SetTeamCamera.
    Engine::Signal<Engine::Ref<Engine::Camera>> OnCameraRegistered;

    void RegisterCamera(Engine::Ref<Engine::Camera> camera) { _mainCamera = camera; }
    // One that is turned about with the arena for the white side.
    void RegisterObject(Engine::Ref<Engine::SceneObject> object) { _mirrorObjects.push_back(object); }
    // Once in a scene: a second call for White turns everything back.
    void SetTeamCamera(Common::Types::TeamType team);

    Engine::Ref<CameraDirector> Director() const { return _director; }
    Engine::Ref<Engine::Camera> MainCamera() const { return _mainCamera; }
    Engine::Ref<Engine::Camera> UiCamera() const { return _uiCamera; }

    bool IsOrthographicMode() const;
    void SetOrthographicSize(float size); // of both

protected:
    void Created() override;

private:
    void InitCamera(Common::Types::TeamType team);

    Engine::Ref<CameraDirector> _director;
    std::vector<Engine::Ref<Engine::SceneObject>> _mirrorObjects;
    Engine::Ref<Engine::Camera> _mainCamera;
    Engine::Ref<Engine::Camera> _uiCamera;
};

}
