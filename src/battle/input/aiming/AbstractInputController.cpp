/*
 * Turns the pull of a finger into a shot's direction and draws what that shot would meet. BeginAim
 * clears the state of the last aim, TrackAim gives a direction to show for each drag, and
 * FinishAim settles the one to shoot in. SetGuideLinePosition traces the path, and its touches
 * feed the team mates' look, the ranges and the lock event. For a shooter that the player does not
 * move, the correction and the lock are skipped. Init has to come first, since the renderers it
 * finds are used without a check.
 */
#include "battle/input/aiming/AbstractInputController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/looks/ActorMaterialType.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/queries/GetGuideLinePositions.h"
#include "battle/core/queries/GetSweepCollideActors.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "battle/input/touch/UnderFinger.h"
#include "engine/animation/Animator.h"
#include "engine/base/Contains.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "presentation/camera/ShakeController.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/ShakeInfo.h"

namespace Battle {

using namespace Engine;
using Events::EventAttributeType;
using Presentation::EffectManager;

AbstractInputController::AbstractInputController(Actor& actor, ActorContainer& actorContainer)
    : _actor(actor), _minDragDistance(Aiming::Settings().MinDragDistance), _actorContainer(actorContainer) {
    _shotCorrectionController.OnLockStateChanged.Add(
        [this](bool locked) { OnDirectionLockStateChanged(locked); });
}

bool AbstractInputController::HasProcessDuty() const {
    return Aiming::IsMovedByPlayer(&_actor);
}

void AbstractInputController::Init() {
    _guideLineRenderer = GuideLineRenderer::Shared();
    // A renderer that is already in the scene is shared, so only the first controller has to
    // create it.
    _dragRenderer = Scenes::FindComponent<DragRenderer>();
    if (!_dragRenderer)
        _dragRenderer = DragRenderer::Create();
    _actionRangeRenderer = Scenes::FindComponent<ActionRangeRenderer>();
    if (!_actionRangeRenderer)
        _actionRangeRenderer = ActionRangeRenderer::Create();
}

void AbstractInputController::Disable() {
    HideGuides();
    _dragRenderer->Hide();
    ShakeAttacker(0);
}

void AbstractInputController::HideGuides() const {
    _guideLineRenderer->Active(false);
    _actionRangeRenderer->Disable();
}

void AbstractInputController::SetGuideLinePosition(glm::vec3 direction, bool needActorXray,
                                                   bool actionRange) {
    if (!NeedGuideLine())
        return HideGuides();
    _guideLineRenderer->Active(true);
    // The trace below calls OnTouch as it goes, which fills these again; what the last path met
    // must not stay in them.
    _firstHitEnemySerial = 0;
    _comboSerials.clear();
    _reflectedDirections.clear();
    _hitPositions = GetGuideLinePositions::Invoke(
        _actor, direction, _actor.GuideLineMonsterBoundCount(), Aiming::Settings().GuideLine().WallBoundCount,
        _actor.MaxGuideLineBoundCount, _actor.AttackSize(),
        [this](Ref<ActorBase> touched) { OnTouch(*touched); }, &_reflectedDirections);
    if (needActorXray)
        ShowTeamMates();

    // Serial 0 stands for no enemy, so the line is told to stop at a hit only if there was one and
    // the move has StopWhenHit.
    const bool isEnemyHit = _firstHitEnemySerial != 0;
    const auto* move = UtilityTool::CurrentMoveOf(_actor);
    _guideLineRenderer->SetPosition(_hitPositions, _actor.AttackSize(),
                                    isEnemyHit && move != nullptr && move->StopWhenHit);
    if (!actionRange)
        return;
    _actionRangeRenderer->Draw(
        {.Activator = &_actor,
         .Actors = &_actorContainer,
         .HitPositions = _hitPositions,
         .Direction = direction,
         .ReflectedDirections = _reflectedDirections,
         .AttackedActor = isEnemyHit ? _actorContainer.GetActor(_firstHitEnemySerial) : nullptr},
        GetSweepCollideActors::Invoke(&_actor, _hitPositions, _actor.OtherTeam(), false, false));
}

// A lobbed monster flies over everything.
bool AbstractInputController::NeedGuideLine() const {
    // Casting a null move gives null as well, so an actor without a current move gets no line.
    return dynamic_cast<const Common::StaticData::SlingInfo*>(UtilityTool::CurrentMoveOf(_actor)) != nullptr;
}

// Only the first enemy on the path is kept. A mate touched twice would be listed twice, which does
// no harm, as the list is only searched.
void AbstractInputController::OnTouch(ActorBase& touched) {
    if (touched.Team() != _actor.Team()) {
        if (_firstHitEnemySerial == 0)
            _firstHitEnemySerial = touched.Serial();
    } else if (const Ref<Actor> teamMate = touched.AsActor(); teamMate && teamMate->CanComboAction()) {
        _comboSerials.push_back(teamMate->Serial());
    }
}

// They turn to ghosts, since the shooter passes through them. One whose combo it would set off turns red, and
// jumps as the path reaches it.
void AbstractInputController::ShowTeamMates() {
    for (const Ref<ActorBase> teamMate : _actorContainer.GetActors(_actor.Team())) {
        if (!teamMate || teamMate.Get() == &_actor || teamMate->IsSummoner())
            continue;
        const bool setsOffCombo = Contains(_comboSerials, teamMate->Serial());
        teamMate->SetMaterialType(setsOffCombo ? ActorMaterialType::RedXray : ActorMaterialType::Xray);
        // Only a mate new to the path jumps: with 5 on the last path and 5 and 7 on this one, 7
        // jumps alone. One that leaves the path and comes back jumps again.
        if (setsOffCombo && !Contains(_jumpedSerials, teamMate->Serial()))
            if (const auto animation = teamMate->AsActor()->Animation())
                animation->Jump();
    }
    _jumpedSerials = _comboSerials;
}

void AbstractInputController::BeginAim() {
    // Without a former angle, the first Face of an aim turns the actor whatever the dead zone, and
    // plays no spin effect.
    ForgetFacing();
    _jumpedSerials.clear();
    _shotCorrectionController.Clear();
    _pressedPoint = Input::PointerPoint();
    _hasPulled = false;
    _minDragDistance = Aiming::Settings().MinDragDistance;
}

glm::vec3 AbstractInputController::TrackAim(glm::vec3 pull) {
    const glm::vec3 direction = Normalise(pull);
    if (!HasProcessDuty()) {
        _guideLineRenderer->SetLocked(false, false);
        return direction;
    }
    // Called for what it does to _hasPulled; the pull it returns is not needed until the release.
    PullBeforeSlip(pull);
    _shotCorrectionController.Set(Time::Now(), direction, IsLong(pull));
    const bool isLocked = _shotCorrectionController.IsLocked();
    _guideLineRenderer->SetLocked(isLocked, true);
    return isLocked ? _shotCorrectionController.LockDirection() : direction;
}

glm::vec3 AbstractInputController::FinishAim(glm::vec3 pull, bool actionRange) {
    if (!HasProcessDuty()) {
        _guideLineRenderer->Active(false);
        return Normalise(pull);
    }
    if (!_shotCorrectionController.IsLockShown()) { // a finger that lifts frees no lock
        // The direction from VerifyTime earlier is handed over before the final one, as the finger
        // may slip while it lifts.
        if (const auto before = PullBeforeSlip(pull))
            _shotCorrectionController.SetFirstRecent(Normalise(*before));
        _shotCorrectionController.Set(Time::Now(), Normalise(pull));
    }
    const glm::vec3 direction = _shotCorrectionController.Get();
    // Redraws the path in the settled direction, which may differ from the last one shown, and
    // leaves the team mates' look alone.
    SetGuideLinePosition(direction, false, actionRange);
    const auto& line = Aiming::Settings().GuideLine();
    _guideLineRenderer->WaitAndDisable(line.WaitDisableTime, line.CompleteTime);
    return direction;
}

// A finger trembles before a flick, and may come down beside the joystick's anchor or cross it: no direction
// yet. Once it has pulled, it may also aim from where it came down.
std::optional<glm::vec3> AbstractInputController::PullBeforeSlip(glm::vec3 pull) {
    const auto point = Input::PointerPointBefore(Aiming::Settings().Correction().VerifyTime);
    if (!point)
        return std::nullopt;
    const glm::vec3 place = UnderFinger::Ground(*point);
    _hasPulled = _hasPulled || IsLong(place - UnderFinger::Ground(_pressedPoint));
    // Moves the pull back to where the finger was then: with its start at 0, the finger now at 5
    // and then at 3, the pull is -5 and the result -5 + 5 - 3 = -3.
    const glm::vec3 before = pull + UnderFinger::Ground(Input::PointerPoint()) - place;
    return _hasPulled && IsLong(before) ? std::optional(before) : std::nullopt;
}

bool AbstractInputController::IsLong(glm::vec3 pull) const {
    // Both sides are squared: a _minDragDistance of 4 asks for a pull of length 2.
    return glm::dot(pull, pull) >= _minDragDistance;
}

// The angle has no sign: directions that mirror each other count as one.
bool AbstractInputController::Face(glm::vec3 direction) {
    const int angle = int(AngleBetween(direction, Forward));
    if (_prevAngle) {
        if (angle != *_prevAngle)
            EffectManager::Instance()->Attach(&_guideLineRenderer->Owner(),
                                              Aiming::Effects().ArrowSpinEffectPath);
        // Compared in tenths of a degree: a sensitivity of 1.5 gives 15, so a turn of 1 degree
        // (10) is refused and one of 2 (20) passes. A refused turn leaves _prevAngle alone, so
        // slow turns add up until they count.
        const int deadZoneTenths = int(Aiming::Settings().ArrowSensitivity * 10);
        if (std::abs(angle - *_prevAngle) * 10 < deadZoneTenths)
            return false;
    }
    _actor.Rotate(LookRotation(direction));
    _prevAngle = angle;
    return true;
}

void AbstractInputController::ShakeAttacker(float speedRate) {
    const auto& settings = Aiming::Settings();
    const std::optional<float> addedScale = settings.GetAddedShakeScale(speedRate);
    if (!addedScale) {
        if (const auto holder = std::exchange(_shotReadyShakeHolder, nullptr))
            holder->Release(true);
        return;
    }

    const auto record = Tables().ShakeInfos()[settings.PullingShakeId];
    if (!record)
        return;
    if (_shotReadyShakeHolder == nullptr) {
        // A copy, so that the shared record keeps its own scale.
        Common::StaticData::ShakeInfo shake = *record;
        shake.Scale += *addedScale;
        _shotReadyShakeHolder = _actor.Shake(shake);
    } else if (const auto& shake = _shotReadyShakeHolder->ShakeInstance) {
        // Counted from the record each time, so it does not pile up: a scale of 2 with 1 and then
        // 1.5 added gives 3 and then 3.5.
        shake->Magnitude = record->Scale + *addedScale;
    }
}

float AbstractInputController::CancelAreaGrowth(float pull) {
    const auto& settings = Aiming::Settings();
    // With a growing distance of 100 and a rate of 3, a pull of 20 gives 0.6, raised to 1; 50
    // gives 1.5; 100 or more gives 3.
    const float ratio =
        pull < settings.DragCancelArenaGrowingDistance ? pull / settings.DragCancelArenaGrowingDistance : 1;
    return std::max(1.f, ratio * settings.DragCancelAreaMaxSizeRate);
}

void AbstractInputController::AnnounceRelease() const {
    _actionRangeRenderer->Disable();
    ActorEffects::Attach(_actor, Aiming::Effects().ShotReleaseEffectPath);
    Events::Send(EventAttributeType::OnHideShotDragUI, Events::OnHideShotDragUIParam(false));
}

void AbstractInputController::OnDirectionLockStateChanged(bool locked) const {
    if (!locked) {
        Events::Send(EventAttributeType::OnDirectionUnlocked, Events::OnDirectionUnlockedParam());
        return;
    }
    // The ranges and the serial come from the last path drawn; a serial of 0 says that it met no
    // enemy.
    Events::OnDirectionLockedParam lock;
    lock.ShotMonster = &_actor;
    lock.Direction = _shotCorrectionController.LockDirection();
    lock.ActionRangeOwners = _actionRangeRenderer->GetEnabledActionRangeOwner();
    lock.FirstHitMonsterSerial = _firstHitEnemySerial;
    Events::Send(EventAttributeType::OnDirectionLocked, std::move(lock));
}

}
