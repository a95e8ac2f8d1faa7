/*
 * Turns a press, a drag and a release into the direction, power and landing place of a shot. The
 * press stores its flattened place and takes an arrow from the sharer; each later pull is measured
 * from that place, so a press has to come first. While the squared pull is under _minDragDistance,
 * a drag hides the aim and a release reports no shot. Beyond it, a drag moves the line and the
 * guides, and a release fills its outputs and gives the arrow back.
 */
#include "battle/input/aiming/InputControllerTouchscreen.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/AimingContext.h"
#include "battle/input/aiming/ArrowSharer.h"
#include "battle/input/guides/AbstractArrow.h"
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "engine/math/Numbers.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle {

using namespace Engine;
using Aiming::Settings;

InputControllerTouchscreen::InputControllerTouchscreen(Actor& actor, ActorContainer& actorContainer,
                                                       Ref<ArrowSharer> sharer)
    : AbstractInputController(actor, actorContainer), _sharer(sharer) {}

void InputControllerTouchscreen::Disable() {
    AbstractInputController::Disable();
    GiveArrowBack();
}

void InputControllerTouchscreen::Press(glm::vec3 worldPos) {
    BeginAim();
    _pressedWorldPos = UtilityTool::YZeroVector(worldPos);
    _currentArrow =
        _sharer->Get(UtilityTool::IsLobbed(_actor) ? ArrowType::HighAngle : ArrowType::Reflection);
    // The arrow may be null. Each use of it is guarded, and a shot without one keeps its power and
    // position at zero.
    if (_currentArrow)
        _currentArrow->SetPosition(_actor.Position());
    HideAim(); // the opponent's last aim, when its release was lost
}

bool InputControllerTouchscreen::Drag(glm::vec3 worldPos) {
    const glm::vec3 pull = PullTo(worldPos);
    const float length = glm::dot(pull, pull);
    // Done before the length is judged, so that pulls too short for a shot are tracked as well.
    const glm::vec3 direction = TrackAim(pull);
    if (length < _minDragDistance) {
        if (_guideLineRenderer->IsActivated())
            ActorEffects::Attach(_actor, Aiming::Effects().SlingShotCancelEffectPath);
        HideAim();
        return false;
    }

    if (HasProcessDuty() && !App::IsReplaying())
        _dragRenderer->Show(false);
    // The end is rebuilt from the tracked direction instead of taken from the finger. The length
    // is squared, so 9 draws a line of 3 units. While the renderer is hidden, this does nothing.
    _dragRenderer->SetLine(_pressedWorldPos, _pressedWorldPos - direction * std::sqrt(length));
    GrowCancelArea(length);
    // The drag still counts as an aim when Face says no; only the steps below are skipped.
    if (!Face(direction))
        return true;

    if (_currentArrow) {
        _currentArrow->SetActive(true);
        _currentArrow->Rotate(direction);
        _currentArrow->SetDistance(length, Settings().MinDragDistance, Settings().MaxDragDistance);
    }
    SetGuideLinePosition(direction, true, true);
    ShakeAttacker(_currentArrow ? _currentArrow->GetSpeedRate() : 0);
    return true;
}

bool InputControllerTouchscreen::Release(glm::vec3 worldPos, glm::vec3& direction, float& speedRate,
                                         glm::vec3& position) {
    // Zeroed before the length is judged, so that a release without a shot leaves no old values
    // with the caller.
    direction = position = glm::vec3(0);
    speedRate = 0;
    const glm::vec3 pull = PullTo(worldPos);
    const float length = glm::dot(pull, pull);
    if (length < _minDragDistance) {
        HideAim();
        return false;
    }

    _dragRenderer->Hide();
    direction = FinishAim(pull, true);
    if (_currentArrow) {
        // The power counts from the edge of the cancel area, but a lob must land where its arc has shown.
        const float shortest = UtilityTool::IsLobbed(_actor) ? Settings().MinDragDistance : _minDragDistance;
        _currentArrow->Rotate(direction);
        _currentArrow->SetDistance(length, shortest, Settings().MaxDragDistance);
        speedRate = _currentArrow->GetSpeedRate();
        position = _currentArrow->GetArrivedPosition();
        // Comes after the reads above, because it empties _currentArrow.
        GiveArrowBack();
    }
    AnnounceRelease();
    return true;
}

glm::vec3 InputControllerTouchscreen::PullTo(glm::vec3 worldPos) const {
    return _pressedWorldPos - UtilityTool::YZeroVector(worldPos);
}

// After a long pull it is easier to call the shot off.
void InputControllerTouchscreen::GrowCancelArea(float pull) {
    const auto& settings = Settings();
    // At least 1, so that the area cannot become smaller than the settings' minimum and the
    // division below has no zero.
    const float largest = std::max(settings.DragCancelAreaMaxSizeRate, 1.f);
    const float scale = CancelAreaGrowth(pull);
    // With a minimum of 4, a largest rate of 3 and a scale of 1.5, this is halfway from 4 to 12,
    // so 8.
    const float range = Lerp(settings.MinDragDistance, settings.MinDragDistance * largest, scale / largest);
    if (range <= _minDragDistance)
        return;
    if (HasProcessDuty())
        Events::Send(Events::EventAttributeType::OnInputPress, Events::OnInputPressParam());
    _dragRenderer->SetCancelAreaScale(scale);
    // Until the pull has reached this distance, only the ring grows; the old threshold still
    // decides whether there is a shot.
    if (pull >= settings.DragCancelArenaGrowingDistance)
        _minDragDistance = range;
}

void InputControllerTouchscreen::HideAim() {
    HideGuides();
    _dragRenderer->Hide();
    if (_currentArrow)
        _currentArrow->SetActive(false);
    ShakeAttacker(0);
    ForgetFacing(); // so that the guides come back also in the same direction
}

void InputControllerTouchscreen::GiveArrowBack() {
    // The member is emptied as it is read, so a second call, such as Disable after a shot, finds
    // nothing to do.
    if (const Ref<AbstractArrow> arrow = std::exchange(_currentArrow, nullptr))
        arrow->SetActive(false);
}

}
