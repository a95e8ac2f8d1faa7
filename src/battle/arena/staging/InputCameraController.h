#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventHandler.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Engine {
class Camera;
}

namespace Battle {

class ActorContainer;

// Gives the player's pull room: the camera shifts toward a shooter near the edge of the screen, rises and
// leans as the finger nears that edge, and glides home with the shot.
class InputCameraController final : public Engine::Object, public Events::IEventReceiver {
public:
    explicit InputCameraController(ActorContainer& actorContainer);
    ~InputCameraController() override;

    bool Enable() const { return _enable; }
    void OnStageEnd();

    // How far the camera rises and leans when it stood at `current` and the finger is so far out.
    static float NextZoomAndMoveRatio(float current, float screenRatio);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter);
    void OnInputDrag(const Events::OnInputDragParam& drag);
    void OnInputRelease(const Events::OnInputReleaseParam& release);
    void ForgetDrag();

    Engine::Routine Follow(glm::vec3 base);
    glm::vec3 BaseFor(glm::vec3 shooterPosition) const;
    glm::vec3 NextOffset(const Engine::Camera& camera);
    // 0 inside the inner frame, 1 between the frames, 2 outside both.
    int GetInnerLevel(const Engine::Camera& camera, glm::vec3 position) const;
    // 0 in the middle of the screen, about 1 at its edge.
    float GetScreenInnerRatio(const Engine::Camera& camera, glm::vec3 position) const;

    ActorContainer& _actorContainer;
    std::shared_ptr<const Common::StaticData::DirectingInfo::InputCameraMoveInfo> _info;
    bool _enable = false;
    Engine::RoutineHandle _moveRoutine;
    std::optional<double> _dragStartTime;
    Events::OnInputDragParam _dragParam;
    bool _directionLock = false;
    glm::vec3 _lockDirection{0};
    float _zoomAndMoveRatio = 0;
};

}
