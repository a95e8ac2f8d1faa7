/*
 * Aims a shot by the pull between an anchor on the floor and the finger. SetShotDraggablePosition
 * places the anchor, Press decides whether the finger has a grip on it, Drag shows the aim, and
 * Release hands out the direction. _pressed and _pulled must both hold before a pull counts, and
 * PullTo updates the latter, so Drag and Release call it before they read it. A pull that is too
 * short cancels the shot and, on release, brings the anchor back through Enable.
 */
#include "battle/input/aiming/InputControllerJoystick.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/AimingContext.h"
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "online/player/MyInfo.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle {

using Aiming::Settings;
using UtilityTool::YZeroVector;

namespace {

constexpr float FarthestPress = 20; // from the anchor, squared

float Squared(glm::vec3 vector) {
    return glm::dot(vector, vector);
}

}

void InputControllerJoystick::SetShotDraggablePosition(glm::vec3 position) {
    _pressedWorldPos = YZeroVector(position);
    if (_actor.IsActiveTurn())
        Enable();
}

void InputControllerJoystick::Enable() {
    _disabled = false;
    _dragRenderer->Hide(); // so that no line of the last pull stays, nor the anchor in the opponent's turn
    // The opponent's controller and a replay are enabled too, but show no anchor.
    if (!IsOurs() || App::IsReplaying())
        return;
    _dragRenderer->Show(true);
    _dragRenderer->SetLine(_pressedWorldPos, _pressedWorldPos);
    HideGuides();
}

void InputControllerJoystick::Disable() {
    AbstractInputController::Disable();
    _disabled = true;
    _pressed = false; // what is pressed until it is enabled again does not count
}

bool InputControllerJoystick::HasGripAt(glm::vec3 point) const {
    // With 20 as a squared limit, a point 4 away (16) has a grip and one 5 away (25) has none.
    return !_disabled && Squared(YZeroVector(point) - _pressedWorldPos) <= FarthestPress;
}

std::optional<glm::vec3> InputControllerJoystick::PullStart() const {
    return _pressed && _pulled ? std::optional(_pressedWorldPos) : std::nullopt;
}

void InputControllerJoystick::Press(glm::vec3 worldPos) {
    if (_disabled)
        return;
    BeginAim();
    _fingerDownAt = YZeroVector(worldPos);
    if (!IsOurs()) // the opponent may aim the other way
        _pressedWorldPos = _fingerDownAt;
    // Comes after the anchor may have moved: the opponent's then lies under the finger and is in
    // reach.
    _pressed = HasGripAt(worldPos);
    _pulled = false;
}

bool InputControllerJoystick::Drag(glm::vec3 worldPos) {
    if (_disabled)
        return false;
    const glm::vec3 pull = PullTo(worldPos);
    if (!_pressed && _pulled)
        _dragRenderer->Alert();
    if (!_pressed || !_pulled) {
        _actionRangeRenderer->Disable();
        return false;
    }

    const glm::vec3 direction = TrackAim(pull);
    // The pull leads from the finger to the anchor, so the line ends at the finger, unless a lock
    // holds the direction; then only its length follows.
    _dragRenderer->SetLine(_pressedWorldPos, _pressedWorldPos - direction * glm::length(pull));
    SetGuideLinePosition(direction, true, true);
    // Only the ring shrinks: the pull that makes a shot stays the same.
    _dragRenderer->SetCancelAreaScale(1 / CancelAreaGrowth(Squared(pull)));
    // The guides were just drawn, so a pull this short has to take them down again.
    if (Squared(pull) < Settings().MinDragDistance) {
        ShowCancel();
        return false;
    }

    if (HasProcessDuty())
        Events::Send(Events::EventAttributeType::OnInputPress, Events::OnInputPressParam());
    if (Face(direction))
        ShakeAttacker(1);
    return true;
}

bool InputControllerJoystick::Release(glm::vec3 worldPos, glm::vec3& direction, float& speedRate,
                                      glm::vec3& position) {
    // Set before the first return, so that a failed release still leaves defined values.
    direction = position = glm::vec3(0);
    speedRate = 1;
    if (!_pressed || _disabled) {
        _actionRangeRenderer->Disable();
        return false;
    }
    const glm::vec3 pull = PullTo(worldPos);
    if (!_pulled || Squared(pull) < Settings().MinDragDistance) {
        ShakeAttacker(0);
        HideGuides();
        Enable();
        return false;
    }

    direction = FinishAim(pull, false);
    _dragRenderer->Hide();
    AnnounceRelease();
    return true;
}

glm::vec3 InputControllerJoystick::PullTo(glm::vec3 worldPos) {
    const glm::vec3 finger = YZeroVector(worldPos);
    // Measured from where the finger came down, not from the anchor: a finger resting 2 away from
    // the anchor has not pulled. Once true, it stays so until the next press.
    _pulled = _pulled || Squared(finger - _fingerDownAt) >= Settings().MinDragDistance;
    return _pressedWorldPos - finger;
}

bool InputControllerJoystick::IsOurs() const {
    return Lobby::MyInfo::Instance()->IsOurTeam(_actor.Team());
}

void InputControllerJoystick::ShowCancel() {
    _shotCancelEffectSerial.AttachUnlessShown(_actor, Aiming::Effects().SlingShotCancelEffectPath);
    _guideLineRenderer->Active(false);
    _actionRangeRenderer->Disable();
}

}
