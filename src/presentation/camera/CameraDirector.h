#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Camera;
}

namespace Presentation {

// The rig that carries the battle's camera, and all its moves. Each move gives a task that ends with it.
// Places are those of the black side, and are mirrored for White, unless they are said to be the world's.
class CameraDirector final : public Engine::Component {
public:
    using Task = std::shared_ptr<Foundation::WaitForTask>;

    void Init(Engine::Ref<Engine::Camera> camera, Common::Types::TeamType team);

    // The battle's start and end. Refused while either runs; the action is called all the same.
    Task ZoomIn(std::function<void()> endAction = {});
    Task ZoomOut();
    // Toward the target, along a curve of the shared "CameraZooms". Refused while another one runs.
    Task Zoom(Engine::Ref<Engine::SceneObject> target, const std::string& zoomId, bool realTime = false);
    Task MoveTo(float time, glm::vec3 position, bool realTime = false);
    Task Return(float time, bool realTime = false) { return MoveTo(time, ZoomInEndPosition(), realTime); }
    int MoveCount() const { return _moveCount; } // of these two, so far
    void ReturnImmediately() { SetPosition(GetMirrorPosition(ZoomInEndPosition())); }

    // In the world. The higher the rig, the more an orthographic camera sees.
    glm::vec3 Position() const { return Owner().Transform.WorldPosition(); }
    void SetPosition(glm::vec3 position);
    glm::vec3 GetMirrorPosition(glm::vec3 position) const;

    glm::vec3 OriginPosition() const; // where it rests
    // A replay shifts these four, to make room for its controls.
    glm::vec3 ZoomInStartPosition() const;
    glm::vec3 ZoomInEndPosition() const;
    glm::vec3 ZoomOutStartPosition() const;
    glm::vec3 ZoomOutEndPosition() const;

protected:
    void FrameStep() override;

private:
    struct Move {
        glm::vec3 End;
        Engine::Curve Curve;
        float Time;
        bool RealTime = false;
    };

    Task StartGameMove(const Move& move, float delay, std::function<void()> endAction);
    static Engine::Routine GameMove(Engine::Ref<CameraDirector> self, Move move, float delay,
                                    std::function<void()> endAction, Task task);
    static Engine::Routine LerpProcess(Engine::Ref<CameraDirector> self, Move move, Task task);
    static Engine::Routine ZoomProcess(Engine::Ref<CameraDirector> self,
                                       Engine::Ref<Engine::SceneObject> target, Engine::Curve curve,
                                       bool realTime, Task task);

    Engine::Ref<Engine::Camera> _camera;
    glm::vec3 _scenePosition{0}; // where it rests when the tables name no place
    float _screenRatio = 0;      // that the camera shows the arena for
    Common::Types::TeamType _team{};
    int _moveCount = 0;
    Task _gameMove;
    Task _currentTask; // of the named zoom
};

}
