/*
 * Carries an aim from press through drag to release, for the local finger as well as for the
 * opponent's synced arrow. Press and Drag feed the input controller and the effects, IsShotRelease
 * asks whether letting go makes a shot, and Release then settles the looks either way. _isAimed is
 * set by Press and Drag and cleared by Release, and Clear relies on it to know whether an aim must
 * be called off.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/controllers/DontDragMonsterController.h"
#include "engine/math/Numbers.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "foundation/events/battle/AimEvents.h"
#include "staticdata/records/battle/ArrowInfo.h"

namespace Battle {

using namespace Engine;
using Common::Types::SyncArrowState;

void Actor::Press(glm::vec3 pos) {
    if (!_inputController)
        return;
    _isAimed = true;
    _attackTurnIdleEffectSerial.Stop();
    _pressCont->OnPressed(pos);
    if (_pressCont->IsPressed()) {
        Events::Send(Events::EventAttributeType::OnActiveMonsterPress,
                     Events::OnActiveMonsterPressParam(Serial()));
        DontDragMonsterController::OnMonsterPressed(*this);
    }
    _inputController->Press(pos);
}

void Actor::Drag(glm::vec3 pos) {
    if (!_inputController)
        return;
    _isAimed = true;
    // Limited to our own team, so the opponent's synced drags do not set off the notice.
    if (!_pressCont->IsPressed() && Lobby::MyInfo::Instance()->IsOurTeam(Team()))
        DontDragMonsterController::OnMonsterNotPressed();
    Animation()->SetShotReady(true);
    // Drag runs again and again during one aim, so the effect is attached only if it is not held
    // already.
    if (!_inputController->Drag(pos))
        _shotReadyEffectSerial.Stop();
    else if (!_shotReadyEffectSerial.IsHeld())
        _shotReadyEffectSerial.Attach(*this, Effects().ShotReadyEffectPath);
}

// Only asks and fills in the three results; the aim lasts until Release is called with the answer.
bool Actor::IsShotRelease(glm::vec3 pos, glm::vec3& direction, float& speedRate, glm::vec3& position) {
    return _inputController && _inputController->Release(pos, direction, speedRate, position);
}

bool Actor::Release(bool isShot) {
    _isAimed = false;
    if (!_pressCont)
        return isShot;
    // The whole team's monsters get their main material back, not just the one aimed.
    for (const auto& mate : GetActorContainer().GetActors(Team()))
        if (!mate->IsSummoner())
            mate->SetMaterialType(ActorMaterialType::Main);
    _shotReadyEffectSerial.Stop();
    _pressCont->OnReleased();
    Animation()->SetShotReady(!isShot);
    if (isShot) {
        _attackTurnIdleEffectSerial.Stop();
        Animation()->Shot();
    } else {
        _attackTurnIdleEffectSerial.Attach(*this, Effects().ActiveTurnIdleEffectPath);
    }
    GetActorContainer().SetEnableShotableEffectCurrentTeam(!isShot, 0);
    return isShot;
}

void Actor::CallAimOff() {
    if (!_inputController)
        return;
    // The glide goes first, because one more Drag from it would mark the monster as aimed again.
    Routines::Stop(std::exchange(_syncArrowRoutine, nullptr));
    _inputController->Disable();
    if (_isActiveTurn)
        _inputController->Enable();
    Release(false);
    // Has to follow Release(false), which itself sets shot-ready to true.
    Animation()->SetShotReady(false);
}

void Actor::ShowArrow() {
    if (_inputController)
        _inputController->Enable();
}

void Actor::HideArrow() {
    CallAimOff();
    // CallAimOff enables the input again for the shooter of the turn, so it is disabled once more
    // here.
    if (_inputController)
        _inputController->Disable();
}

void Actor::SetShotDraggablePosition(glm::vec3 position) {
    if (_inputController)
        _inputController->SetShotDraggablePosition(position);
}

void Actor::SyncOthersArrow(SyncArrowState state, glm::vec3 worldPosition) {
    if (!_inputController)
        return;
    if (state == SyncArrowState::Press) {
        _isAimed = true;
        _inputController->Press(worldPosition);
        _lastArrowSyncPosition = worldPosition;
    } else if (state == SyncArrowState::Drag) {
        Routines::Stop(_syncArrowRoutine);
        // Starts from the previous target, not from where a cut glide had got to: if a glide from
        // A to B is interrupted by C, the next runs from B to C.
        const glm::vec3 start = std::exchange(_lastArrowSyncPosition, worldPosition);
        // Nothing waits for it, so it runs at frame speed, and ends the same way when a recovery comes
        // between.
        _syncArrowRoutine = StartRoutine(GlideArrow(start, worldPosition));
    } else if (state == SyncArrowState::Release) {
        Routines::Stop(std::exchange(_syncArrowRoutine, nullptr));
        glm::vec3 direction{0}, position{0};
        float speedRate = 0;
        // The direction, speed and position are not used here; only the yes or no decides how
        // Release ends the aim.
        Release(IsShotRelease(worldPosition, direction, speedRate, position));
    }
}

// With an interval of 0.5 s and frames of 0.125 s it drags to 0.25, 0.5, 0.75 and 1 of the way.
// The last Drag lands exactly on the end whatever the frame times were, and an interval of 0 goes
// there at once.
Routine Actor::GlideArrow(glm::vec3 start, glm::vec3 end) {
    const float interval = Tables().ArrowInfo()->SyncIntervalTime;
    for (float elapsed = 0; elapsed < interval;) {
        elapsed += Time::FrameSeconds();
        Drag(Lerp(start, end, elapsed / interval));
        co_yield NextFrame{};
    }
    Drag(end);
}

}
