/*
 * Turns the first touch of a frame into picking a shooter, aiming and shooting. FrameStep reads
 * the touch, brings _press up to date, looks for a long press and then acts by _currentState: a
 * touch down may pick and begins an aim, a held touch drags it, and a lift after a drag may shoot.
 * The shooter judges the pull; the touch handlers hear the outcome and can refuse it. _press lasts
 * from one touch down to the next. Init and ReadyToShot have to come first: without them nobody is
 * found and nothing is aimed.
 */
#include "battle/input/touch/InputHandler.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/touch/UIRaycaster.h"
#include "battle/input/touch/UnderFinger.h"
#include "engine/device/Device.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"
#include "online/player/MyInfo.h"
#include "services/TestGame.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/popups/OpenPopups.h"

namespace Battle {

using namespace Engine;
using Common::Types::InstantSkillType;
using Common::Types::SyncArrowState;
using Events::EventAttributeType;
using Lobby::MyInfo;

namespace {

constexpr float RestingShareOfWidth = 0.01f; // how far a resting finger trembles

// A skill that waits for its target moves those that it could take to a layer of their own.
bool IsSkillTarget(const Actor& actor) {
    return actor.Owner().Layer() == Layers::Index("ActorSkillPick");
}

bool IsLivingMonster(const Actor& actor) {
    return !actor.IsDead() && !actor.IsSummoner();
}

// Single play and test games accept the living of both teams, summoners too. One on the skill
// layer is refused first, so a tap on it is left to ProcessSelectSkillTarget.
bool CanBePicked(const Actor& actor) {
    if (IsSkillTarget(actor))
        return false;
    if (MyInfo::Instance()->IsSinglePlay() || App::IsTestGame())
        return !actor.IsDead();
    return IsLivingMonster(actor) && MyInfo::Instance()->IsOurTeam(actor.Team());
}

std::ptrdiff_t ShownPopups() {
    return std::ranges::count_if(UI2::OpenPopups::All(),
                                 [](const Ref<SceneObject>& root) { return root->IsShownInScene(); });
}

bool IsGiven(const Action<>& callback) {
    if (!callback)
        Debug::LogError("callback is null");
    return bool(callback);
}

}

void InputHandler::Init(ActorContainer& actorContainer) {
    _actorContainer = &actorContainer;
}

void InputHandler::AddOnInputEvent(const Action<>& callback) {
    if (IsGiven(callback))
        _onInput.Add(callback);
}

void InputHandler::RemoveOnInputEvent(const Action<>& callback) {
    if (IsGiven(callback))
        _onInput.Remove(callback);
}

void InputHandler::AddOnNoInputEvent(const Action<>& callback) {
    if (IsGiven(callback))
        _onNoInput.Add(callback);
}

void InputHandler::RemoveOnNoInputEvent(const Action<>& callback) {
    if (IsGiven(callback))
        _onNoInput.Remove(callback);
}

void InputHandler::ReadyToShot(Ref<Actor> actor, bool nothingSelected) {
    if (!actor)
        return;
    // Must come before the new actor is stored: calling off the aim and ending it for the opponent
    // both go to _currentTurnActor, which still has to be the old shooter.
    AbandonAim();
    _currentTurnActor = actor;
    _nothingSelected = nothingSelected;
    _currentTurnTeam = actor->Team();
    if (!InputAvailable())
        _currentState = State::Cant;
    else
        _currentState = nothingSelected ? State::NothingSelected : State::Ready;
}

// Without available input an aim is still called off, but a Cant or NothingSelected state stays as
// it was.
void InputHandler::SetReady() {
    AbandonAim();
    if (InputAvailable())
        _currentState = State::Ready;
}

void InputHandler::SetCant() {
    AbandonAim();
    _currentState = State::Cant;
}

void InputHandler::CancelShot() {
    if (IsAiming() || !InputAvailable())
        return;
    _currentState = State::Ready;
    if (_currentTurnActor)
        _currentTurnActor->CallAimOff();
}

bool InputHandler::InputAvailable() const {
    return Aiming::IsMovedByPlayer(_currentTurnActor);
}

float InputHandler::ChangeNotifyInterval() {
    return Aiming::Settings().SyncIntervalTime;
}

bool InputHandler::InvokeShotReleased(InputReleaseData data) {
    // The copy is taken anew for each handler, so what one writes into data is what the next is
    // given.
    const bool isAccepted = _touchHandlers.Ask([&](ITouchHandler& handler) {
        const InputReleaseData given = data;
        return handler.OnShotReleased(given, data);
    });
    // Release has set Cant before it asks, so AbandonAim does nothing then, and the refusal only
    // gives the aim back.
    if (!isAccepted)
        SetReady();
    return isAccepted;
}

bool InputHandler::InvokeShotInputChanged(SyncArrowState state, glm::vec3 worldPosition) {
    if (!_currentTurnActor)
        return false;
    const int serial = _currentTurnActor->Serial();
    return _touchHandlers.Ask(
        [&](ITouchHandler& handler) { return handler.OnShotInputChanged(serial, state, worldPosition); });
}

bool InputHandler::InvokeChangeShotActor(int serial) {
    return _touchHandlers.Ask([&](ITouchHandler& handler) { return handler.OnChangeShotActor(serial); });
}

bool InputHandler::InvokeSelectActor(int serial) {
    return _touchHandlers.Ask([&](ITouchHandler& handler) { return handler.OnSelectActor(serial); });
}

bool InputHandler::InvokeActiveToggledInstantSkill(int serial) {
    return _touchHandlers.Ask(
        [&](ITouchHandler& handler) { return handler.OnActiveToggledInstantSkill(serial); });
}

glm::vec3 InputHandler::GetClickedWorldPosition(glm::vec2 screenPoint) {
    return UnderFinger::Ground(screenPoint);
}

Ref<Actor> InputHandler::GetPressedMonster(glm::vec2 screenPoint,
                                           const std::function<bool(const Actor&)>& predicate) const {
    return _actorContainer ? UnderFinger::Monster(*_actorContainer, screenPoint, predicate) : nullptr;
}

Ref<Actor> InputHandler::GetPressedSkillTarget(glm::vec2 screenPoint) const {
    return GetPressedMonster(screenPoint, IsSkillTarget);
}

InputHandler::InputData InputHandler::CreateInputData() {
    using enum InputData::InputState;
    using Phase = Input::Touch::Phase;
    if (Input::Touches().empty())
        return {};
    const Input::Touch& touch = Input::Touches().front();
    switch (touch.Now) {
    case Phase::Began:
        return {Down, touch.Point};
    case Phase::Moved:
    case Phase::Stationary:
        return {Press, touch.Point};
    case Phase::Ended:
        return {Up, touch.Point};
    // A cancelled touch reads like no touch at all, so it does not reach Release as a lift would,
    // and cannot shoot.
    case Phase::Cancelled:
        break;
    }
    return {};
}

void InputHandler::FrameStep() {
    InputData input = CreateInputData();
    // Runs ahead of the checks below, so that a press is followed and a long press found even
    // while the arena takes no aim.
    FollowPress(input);
    if (_press.UsedUpBy == Press::Use::None)
        ProcessLongPress(input);
    if (!InputEnable || _currentState == State::Cant || UIRaycaster::Instance()->IsBlocked())
        return;

    // A used up press reads as no touch until the next touch down: an aim under way is abandoned
    // and _onNoInput fires, though the finger may still be there.
    if (_press.UsedUpBy != Press::Use::None)
        input = {};
    switch (input.State) {
    case InputData::InputState::Unknown:
        AbandonAim(); // the system took the finger away, as when a call comes in
        break;
    case InputData::InputState::Down:
        // Picking goes first, because BeginAim reads _currentTurnActor and _nothingSelected, and
        // the handlers asked here may have changed them. On the grip the pick waits for the lift.
        if (!_press.IsOnGrip)
            ProcessPickShot(input);
        BeginAim();
        break;
    case InputData::InputState::Press:
        if (IsAiming() && _currentTurnActor)
            Slide(GroundPointOf(input));
        break;
    case InputData::InputState::Up:
        // Goes first: a target that is accepted sets the state to Ready and uses up the press, so
        // the same lift neither shoots nor picks.
        ProcessSelectSkillTarget(input);
        // Sliding needs at least one held frame. A touch that goes straight from down to lift is
        // still in Press and is abandoned.
        if (_currentState == State::Sliding && _currentTurnActor)
            Release(GroundPointOf(input));
        else
            AbandonAim();
        if (_press.IsOnGrip && _press.UsedUpBy == Press::Use::None) // only now it shows what it was meant for
            ProcessPickShot(input);
        break;
    }
    (input.State != InputData::InputState::Unknown ? _onInput : _onNoInput)();
}

void InputHandler::FollowPress(const InputData& input) {
    if (input.State == InputData::InputState::Unknown)
        return;
    // NewPress still reads the old _press for its last shooter, so nothing may clear it before
    // this line.
    if (input.State == InputData::InputState::Down)
        _press = NewPress(input.Position);
    // Counts are compared, not popups: with 1 shown at the touch down, 2 use up the press, while 0
    // leave it as it is.
    if (_press.UsedUpBy == Press::Use::None && ShownPopups() > _press.ShownPopups)
        _press.UsedUpBy = Press::Use::Screen;
    // On a screen 2000 wide the finger rests while it is less than about 20 from where it came
    // down. Once it has strayed further it no longer rests, even if it comes back.
    _press.IsResting = _press.IsResting && glm::distance(_press.ScreenPoint, input.Position) <
                                               RestingShareOfWidth * Screen::Size().x;
    // The camera may have moved since.
    const glm::vec3 pull =
        GetClickedWorldPosition(input.Position) - GetClickedWorldPosition(_press.ScreenPoint);
    // The squared length is compared: with a setting of 4, a pull of length 2 is enough. Once true
    // it stays true for this press, so a finger that returns to its start still picks nobody.
    _press.IsPull = _press.IsPull || glm::dot(pull, pull) >= Aiming::Settings().MinDragDistance;
    // Sliding onto another living monster does not clear the serials, so those who use
    // MonsterSerial compare it with the monster now under the finger.
    if (_press.IsPull || !GetPressedMonster(input.Position, IsLivingMonster))
        _press.MonsterSerial = _press.ShooterSerial = 0;
}

Press InputHandler::NewPress(glm::vec2 screenPoint) const {
    Press press{.ScreenPoint = screenPoint,
                .GroundPoint = GetClickedWorldPosition(screenPoint),
                .ShownPopups = ShownPopups()};
    if (UnderFinger::IsScreen(screenPoint))
        press.UsedUpBy = Press::Use::Screen;
    if (const Ref<Actor> monster = GetPressedMonster(screenPoint, IsLivingMonster)) {
        // If the last press aimed 7 and stayed on a monster without a pull, a new press on 7 may
        // not pick, but one on 9 may. After a pull the old ShooterSerial is 0, and 7 may be picked
        // again.
        press.MonsterSerial = monster->Serial();
        // Until one is picked, the turn's first monster only stands in as the shooter.
        press.MayPick = _nothingSelected || press.MonsterSerial != _press.ShooterSerial;
    }
    const Ref<IInputController> aiming = _currentTurnActor ? _currentTurnActor->InputController() : nullptr;
    press.IsOnGrip = aiming && aiming->HasGripAt(press.GroundPoint);
    return press;
}

void InputHandler::ProcessLongPress(const InputData& input) {
    if (input.State != InputData::InputState::Press || _press.MonsterSerial == 0)
        return;
    const Ref<Actor> monster = GetPressedMonster(input.Position, IsLivingMonster);
    if (!monster || monster->Serial() != _press.MonsterSerial)
        return;
    _press.RestSeconds += Input::HeldSeconds();
    if (_press.RestSeconds <= Tables().DirectingInfo()->ActorToolTipPressTime)
        return;
    // Marked before the event goes out, and the aim is dropped here as well, since FrameStep may
    // return before it comes to its own AbandonAim.
    _press.UsedUpBy = Press::Use::Card;
    Events::Send(EventAttributeType::OnMonsterLongPressed,
                 Events::OnMonsterLongPressedParam(monster->Serial()));
    AbandonAim();
}

void InputHandler::ProcessSelectSkillTarget(const InputData& input) {
    if (_monsterPickSkillType == InstantSkillType::None)
        return;
    const Ref<Actor> target = GetPressedSkillTarget(input.Position);
    // The skill is cleared only after the handlers have accepted. If one refuses, it goes on
    // waiting for another target.
    if (target && !target->IsDead() && InvokeActiveToggledInstantSkill(target->Serial())) {
        _currentState = State::Ready;
        _monsterPickSkillType = InstantSkillType::None;
        _press.UsedUpBy = Press::Use::Skill;
    }
}

void InputHandler::ProcessPickShot(const InputData& input) {
    const Ref<Actor> picked = _press.IsPull ? nullptr : GetPressedMonster(input.Position, CanBePicked);
    if (!picked) {
        if (_nothingSelected && _monsterPickSkillType == InstantSkillType::None)
            Events::Send(EventAttributeType::OnMonsterNotSelected);
        return;
    }

    const int serial = picked->Serial();
    // Told of whoever was picked, even one who cannot shoot this turn, and the answer is not used.
    // Only the checks below decide about a change of shooter.
    InvokeSelectActor(serial);
    if (serial != _press.MonsterSerial || !_press.MayPick || picked->Team() != _currentTurnTeam)
        return;
    // Set before the handlers are asked, so a state that they set through ReadyToShot stands.
    // _nothingSelected is left alone, and while it is true BeginAim starts no aim.
    _currentState = State::Ready;
    // The container is not null here, as GetPressedMonster finds nobody without one.
    if (InvokeChangeShotActor(serial))
        _actorContainer->SetEnableShotableEffectCurrentTeam(true, 0);
}

// The camera follows a picked monster. The ground that it slides under a resting finger is no pull, or a slow
// tap would shoot.
glm::vec3 InputHandler::GroundPointOf(const InputData& input) const {
    return _press.IsResting ? _press.GroundPoint : GetClickedWorldPosition(input.Position);
}

void InputHandler::BeginAim() {
    // While a skill waits, the touch belongs to its target and no aim begins.
    if (_monsterPickSkillType != InstantSkillType::None) {
        _currentState = State::Ready;
    } else if (_currentTurnActor && !_nothingSelected) {
        _currentState = State::Press;
        _press.ShooterSerial = _currentTurnActor->Serial();
        // The shooter gets the press before ShareAim asks its controller where the pull starts.
        _currentTurnActor->Press(_press.GroundPoint);
        ShareAim();
    }
}

void InputHandler::Slide(glm::vec3 point) {
    _currentState = State::Sliding;
    _currentTurnActor->Drag(point);
    Events::Send(EventAttributeType::OnInputDrag, Events::OnInputDragParam(_press.GroundPoint, point));
    ShareAim();
    _inputSyncElapsed += Time::FrameSeconds();
    // With an interval of 0.1 and frames of 0.03, the sum goes 0.03, 0.06, 0.09, 0.12, and the
    // fourth frame sends. The sum also grows before the start is shared and carries over between
    // presses, so the first drag may follow the start within one frame.
    if (_press.SharedStart && _inputSyncElapsed > ChangeNotifyInterval()) {
        TellOpponent(SyncArrowState::Drag, point);
        _inputSyncElapsed = 0;
    }
}

void InputHandler::Release(glm::vec3 point) {
    // Held here because the handlers asked below may change _currentTurnActor, and the end of this
    // shot belongs to the one who made it.
    const Ref<Actor> shooter = _currentTurnActor;
    _currentState = State::Release;
    InputReleaseData shot;
    const bool isShot = shooter->IsShotRelease(point, shot.Direction, shot.SpeedRate, shot.Position);
    EndSharedAim(isShot ? std::optional(point) : std::nullopt);

    // Set before the handlers are asked: a refusal makes the state Ready again through SetReady,
    // which a later Cant would undo.
    _currentState = isShot ? State::Cant : State::Ready;
    if (isShot)
        Device().PlayHaptic(HapticKind::Success);
    Events::Send(EventAttributeType::OnInputRelease, Events::OnInputReleaseParam(isShot));
    if (isShot && !InvokeShotReleased(shot))
        shooter->CallAimOff();
    else
        shooter->Release(isShot);
}

// The press ends without a shot, and nothing of it stays on the floor, on the screen or at the opponent's.
void InputHandler::AbandonAim() {
    // Makes the call free of effect outside an aim, so FrameStep can make it in each frame without
    // a touch.
    if (!IsAiming())
        return;
    // Leaves the aiming state before anyone is told, so a handler that comes back here returns at
    // once.
    _currentState = State::Ready;
    if (_currentTurnActor && _currentTurnActor->IsAimed())
        _currentTurnActor->CallAimOff();
    EndSharedAim(std::nullopt);
    Events::Send(EventAttributeType::OnInputRelease, Events::OnInputReleaseParam(false));
}

// The opponent's client measures the pull from the press that it is told of, so it hears of one only where
// the pull begins, and once it does.
void InputHandler::ShareAim() {
    const Ref<IInputController> aiming = _currentTurnActor->InputController();
    if (_press.SharedStart || !aiming)
        return;
    // Stays empty until the controller has a start to give, and Slide asks again in the next held
    // frame. Once it is set, the start is not announced here again.
    _press.SharedStart = aiming->PullStart();
    if (_press.SharedStart)
        TellOpponent(SyncArrowState::Press, *_press.SharedStart);
}

// What was said while the line was away is lost, the press above all.
void InputHandler::TellOpponent(SyncArrowState state, glm::vec3 point) {
    // If a drag was refused, IsStartSeen is false, and the next drag or release sends the press
    // again ahead of itself. Callers make sure that SharedStart is set.
    if (state != SyncArrowState::Press && !_press.IsStartSeen)
        InvokeShotInputChanged(SyncArrowState::Press, *_press.SharedStart);
    _press.IsStartSeen = InvokeShotInputChanged(state, point);
}

// Let go where it began, it is no shot there either.
void InputHandler::EndSharedAim(std::optional<glm::vec3> shotAt) {
    if (_press.SharedStart)
        TellOpponent(SyncArrowState::Release, shotAt.value_or(*_press.SharedStart));
    // Cleared so that a second end of the same press sends no second release.
    _press.SharedStart.reset();
}

}
