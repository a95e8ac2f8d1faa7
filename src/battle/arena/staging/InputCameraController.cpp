/*
 * Moves the camera while the player aims. When a monster aimed from here takes its turn, a base
 * position is worked out once and a routine on the camera director starts to glide toward it,
 * frame by frame. Drag events do not move the camera themselves; they store the latest drag, which
 * the routine reads to add height and lean. A release clears that shared drag state, and a shot
 * also ends the routine and sends the camera home.
 */
#include "battle/arena/staging/InputCameraController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Numbers.h"
#include "engine/math/Vectors.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "foundation/events/EventSystem.h"
#include "online/player/UserConfig.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "services/Replaying.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;
using Presentation::CameraDirector;
using Presentation::CameraManager;

namespace {

// Counted from the first drag event: with that at 10.00 s, a drag at 10.10 is dropped and one at
// 10.20 is kept.
constexpr double DragIgnoredSeconds = 0.15; // a flick leaves the camera alone
constexpr float ReturnSeconds = 0.3f;
constexpr float LeanLength = 1.3f;
constexpr float FollowSpeed = 5;

Ref<CameraDirector> Director() {
    return CameraManager::Instance()->Director();
}

Ref<Camera> TargetCamera() {
    return CameraManager::Instance()->MainCamera();
}

// A monster without an input controller counts as not aimed here.
bool IsAimedHere(const Actor& monster) {
    return monster.InputController() && monster.InputController()->HasProcessDuty();
}

// From the middle of the screen: 1 is its right or upper edge.
glm::vec2 FromMiddle(const Camera& camera, glm::vec3 position) {
    // On a 1920 by 1080 screen the point (1440, 270) becomes (0.5, -0.5). Points off the screen
    // give values beyond 1 or -1.
    const glm::vec2 half = Screen::Size() / 2.0f;
    return (glm::vec2(camera.ToScreen(position)) - half) / half;
}

}

InputCameraController::InputCameraController(ActorContainer& actorContainer)
    : _actorContainer(actorContainer), _info(Tables().DirectingInfo()->InputCameraMove) {
    // The null test must come first, as the rest reads the table. Both pairs are indexed with 0
    // and 1 later, hence the exact sizes. The object registers for events even when disabled, so
    // the handlers test the flag themselves.
    _enable = _info != nullptr && _info->Enable && _info->ScreenInnerRatios.size() == 2 &&
              _info->InputOuterZoomPosYs.size() == 2 && _info->ActorOuterMoveLengths.size() == 2 &&
              !App::IsReplaying() && Lobby::UserConfig::InputType() != Lobby::InputType::TypeA;
    Events::EventSystem::Instance()->Register(this);
}

InputCameraController::~InputCameraController() {
    Events::UnregisterFromEvents(this);
    // The routine was started on the director but uses this object's members, so it must end
    // before they do.
    Routines::Stop(_moveRoutine);
}

const Events::EventHandlers& InputCameraController::GetEventHandlers() const {
    using Self = InputCameraController;
    static const Events::EventHandlers handlers = {
        Events::Handler<&Self::OnSetCurrentActor>(EventAttributeType::OnSetCurrentActor),
        Events::Handler<&Self::OnInputDrag>(EventAttributeType::OnInputDrag),
        Events::Handler<&Self::OnInputRelease>(EventAttributeType::OnInputRelease),
    };
    return handlers;
}

void InputCameraController::OnStageEnd() {
    // Nothing sets the flag again, so the camera stays where it is and even a later release does
    // not send it home.
    _enable = false;
    Routines::Stop(_moveRoutine);
}

void InputCameraController::OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter) {
    const Ref<Actor> monster = _actorContainer.GetMonster(shooter.Serial);
    // BaseFor uses the director and the camera without a test of its own, so this check has to
    // stay ahead of it.
    if (!_enable || !monster || !IsAimedHere(*monster) || !Director() || !TargetCamera())
        return;
    Routines::Stop(_moveRoutine);
    ForgetDrag();
    _moveRoutine = Director()->StartRoutine(Follow(BaseFor(monster->Position())));
}

void InputCameraController::OnInputDrag(const Events::OnInputDragParam& drag) {
    if (!_enable)
        return;
    if (!_dragStartTime)
        _dragStartTime = Time::Now();
    else if (Time::Now() - *_dragStartTime >= DragIgnoredSeconds)
        _dragParam = drag;
}

void InputCameraController::OnInputRelease(const Events::OnInputReleaseParam& release) {
    if (!_enable)
        return;
    ForgetDrag();
    _directionLock = false;
    _zoomAndMoveRatio = 0;
    // A release without a shot leaves Follow running toward the same base, ready for the next
    // pull. With a shot Follow has to stop first, or it would go on setting the position during
    // the glide home.
    if (release.IsShot && Director()) {
        Routines::Stop(_moveRoutine);
        Director()->Return(ReturnSeconds, true);
    }
}

void InputCameraController::ForgetDrag() {
    _dragStartTime.reset();
    _dragParam = {};
}

// The shooter's place on the screen is judged from the camera's home, wherever it is now.
glm::vec3 InputCameraController::BaseFor(glm::vec3 shooterPosition) const {
    CameraDirector& director = *Director();
    const glm::vec3 now = director.Position();
    // The camera goes home for the measurement and is put back before the function ends, with no
    // frame yielded in between. Without this, a camera already shifted would give the same shooter
    // another level.
    director.ReturnImmediately();
    const int level = GetInnerLevel(*TargetCamera(), shooterPosition);
    director.SetPosition(now);

    const glm::vec3 home = director.GetMirrorPosition(director.OriginPosition());
    // Level 1 takes the first length and level 2 the second. The direction runs from the world's
    // origin to the shooter, not from the camera.
    return level == 0 ? home : home + Normalise(shooterPosition) * _info->ActorOuterMoveLengths[level - 1];
}

// Until the script of a stage sends the camera elsewhere.
Routine InputCameraController::Follow(glm::vec3 base) {
    // A changed count means that something else has moved the camera. Follow then gives way for
    // good, until the next shooter starts it anew.
    for (const int moves = Director()->MoveCount(); TargetCamera() && Director()->MoveCount() == moves;) {
        const glm::vec3 target = base + NextOffset(*TargetCamera());
        // Each frame covers a share of the distance left: at 60 frames a second 5 / 60, about 8
        // percent, so the camera slows as it comes near.
        Director()->SetPosition(Lerp(Director()->Position(), target, Time::FrameSeconds() * FollowSpeed));
        co_yield NextFrame{};
    }
}

glm::vec3 InputCameraController::NextOffset(const Camera& camera) {
    const glm::vec3 pull = _dragParam.DragPosition - _dragParam.PressPosition;
    // Once the pull has been longer than the lock distance, the direction stays that of the last
    // frame before, until the release. The finger can then move on without swinging the lean
    // around.
    _directionLock = _directionLock || glm::length(pull) > _info->DirectionLockDistance;
    if (!_directionLock)
        _lockDirection = Normalise(pull);
    _zoomAndMoveRatio =
        NextZoomAndMoveRatio(_zoomAndMoveRatio, GetScreenInnerRatio(camera, _dragParam.DragPosition));
    const float height =
        Lerp(_info->InputOuterZoomPosYs[0], _info->InputOuterZoomPosYs[1], _zoomAndMoveRatio);
    // At a ratio of 0.35 the lean is 0.35 * 1.3 = 0.455 units. At 0 there is no lean, and the
    // height is the first table value.
    return glm::vec3(0, height, 0) + _lockDirection * (_zoomAndMoveRatio * LeanLength);
}

float InputCameraController::NextZoomAndMoveRatio(float current, float screenRatio) {
    // The result is fed back as current in the next frame. A finger at 0.5 gives 0, at 0.7 gives
    // 0.35 and at 0.9 gives 0.9. Back at 0.5, a camera at 0.35 falls to 0, but one at 0.9 holds,
    // because from 0.8 on the highest value wins until the release.
    const float most = std::max(current, screenRatio);
    return most < 0.6f ? 0 : most < 0.8f ? most / 2 : most;
}

int InputCameraController::GetInnerLevel(const Camera& camera, glm::vec3 position) const {
    if (_info->ActorInnerRatios.size() < 2)
        return 0;
    // The multipliers move the upper and lower limits of the frame: a frame of 0.5 with a top
    // multiplier of 1.2 ends at 0.6 above the middle and at 0.5 to the sides.
    const glm::vec2 place = FromMiddle(camera, position);
    const auto isOutside = [&](float frame) {
        return std::abs(place.x) > frame || place.y < -frame * _info->BottomYMultiplier ||
               place.y > frame * _info->TopYMultilpier;
    };
    return isOutside(_info->ActorInnerRatios[1]) ? 2 : isOutside(_info->ActorInnerRatios[0]) ? 1 : 0;
}

float InputCameraController::GetScreenInnerRatio(const Camera& camera, glm::vec3 position) const {
    const glm::vec2 place = FromMiddle(camera, position);
    // The larger of the two axes counts. The multiplier scales the place itself here: 0.5 above
    // the middle with a multiplier of 1.2 counts as 0.6.
    return std::max(std::abs(place.x),
                    std::abs(place.y) * (place.y > 0 ? _info->TopYMultilpier : _info->BottomYMultiplier));
}

}
