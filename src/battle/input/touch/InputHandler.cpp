#include "battle/input/touch/InputHandler.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/touch/UIRaycaster.h"
#include "engine/device/Device.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "foundation/core/Debug.h"
#include "foundation/events/BattleEvents.h"
#include "foundation/events/EventSystem.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/ShakeController.h"
#include "services/Replaying.h"
#include "services/TestGame.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"

namespace Battle {

using namespace Engine;
using Common::Types::InstantSkillType;
using Common::Types::SizeType;
using Common::Types::SyncArrowState;
using Common::Types::TeamType;
using Events::EventAttributeType;
using Lobby::MyInfo;

namespace {

constexpr float RestingShareOfWidth = 0.01f; // how far a resting finger trembles

float ClickRadiusOf(const Actor& actor) {
    const auto& pushing = actor.ActorInfo().PusingInfo;
    const SizeType size = pushing != nullptr ? pushing->SizeType : SizeType::None;
    float radius = 0;
    for (const auto& entry : Aiming::Settings().ActorClickRadius)
        if (entry->Type == size)
            radius = entry->Radius;
    return radius;
}

// A skill that waits for its target moves those that it could take to a layer of their own.
bool IsSkillTarget(const Actor& actor) {
    return actor.Owner().Layer() == Layers::Index("ActorSkillPick");
}

bool IsLivingMonster(const Actor& actor) {
    return !actor.IsDead() && !actor.IsSummoner();
}

bool CanBePicked(const Actor& actor) {
    if (IsSkillTarget(actor))
        return false;
    if (MyInfo::Instance()->IsSinglePlay() || App::IsTestGame())
        return !actor.IsDead();
    return IsLivingMonster(actor) && MyInfo::Instance()->IsOurTeam(actor.Team());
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
    InterruptPull();
    _currentTurnActor = actor;
    _nothingSelected = nothingSelected;
    _currentTurnTeam = actor->Team();
    if (!InputAvailable())
        _currentState = State::Cant;
    else
        _currentState = nothingSelected ? State::NothingSelected : State::Ready;
}

void InputHandler::SetReady() {
    InterruptPull();
    if (InputAvailable())
        _currentState = State::Ready;
}

void InputHandler::SetCant() {
    InterruptPull();
    _currentState = State::Cant;
}

void InputHandler::CancelShot() {
    _currentState = State::Ready;
    ReturnAim();
}

bool InputHandler::InputAvailable() const {
    const auto me = MyInfo::Instance();
    return me->IsSinglePlay() || (!App::IsReplaying() && me->IsOurTeam(_currentTurnActor));
}

float InputHandler::ChangeNotifyInterval() {
    return Aiming::Settings().SyncIntervalTime;
}

bool InputHandler::InvokeShotReleased(InputReleaseData data) {
    const bool isAccepted = _touchHandlers.Ask([&](ITouchHandler& handler) {
        const InputReleaseData given = data;
        return handler.OnShotReleased(given, data);
    });
    if (!isAccepted)
        SetReady();
    return isAccepted;
}

void InputHandler::InvokeShotInputChanged(SyncArrowState state, glm::vec3 worldPosition) {
    if (!_currentTurnActor)
        return;
    const int serial = _currentTurnActor->Serial();
    _touchHandlers.Ask(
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
    const Ref<Camera> camera = Aiming::BattleCamera();
    if (!camera)
        return glm::vec3(0);
    const View::Ray ray = camera->RayThrough(glm::clamp(screenPoint, glm::vec2(0), Screen::Size()));
    const float distance = ray.Direction.y != 0 ? -ray.Origin.y / ray.Direction.y : 0;
    const glm::vec3 point = ray.Origin + ray.Direction * distance;
    return {point.x, 0, point.z};
}

Ref<Actor> InputHandler::GetPressedMonster(glm::vec2 screenPoint,
                                           const std::function<bool(const Actor&)>& predicate) const {
    if (!_actorContainer)
        return nullptr;
    const glm::vec3 point = GetClickedWorldPosition(screenPoint);
    Ref<Actor> nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        for (const Ref<ActorBase> member : _actorContainer->GetActors(team)) {
            const Ref<Actor> actor = member ? member->AsActor() : nullptr;
            if (!actor)
                continue;
            const float distance = glm::distance(point, actor->Position());
            if (distance < std::min(least, ClickRadiusOf(*actor)) && predicate(*actor)) {
                least = distance;
                nearest = actor;
            }
        }
    }
    return nearest;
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
    case Phase::Cancelled:
        break;
    }
    return {};
}

// A card's tooltip, say, or the question whether to give up: a finger on it must not fling what stands below.
// The box for a lost connection is open all the time, and shows itself when it is needed.
bool InputHandler::IsCoveredByPopup() {
    return std::ranges::any_of(UI2::OpenPopups::All(), [](Ref<SceneObject> popup) {
        return popup && (popup->Get<UI2::ClosablePopup>() || popup->Get<UI2::MessageBox>());
    });
}

void InputHandler::FrameStep() {
    InputData input = CreateInputData();
    if (input.State == InputData::InputState::Down)
        _isPressOnPopup = IsCoveredByPopup();
    if (_isPressOnPopup)
        input = {};
    ProcessLongPress(input);
    if (!InputEnable || _currentState == State::Cant || UIRaycaster::Instance()->ForceBlock)
        return;

    if (input.State == InputData::InputState::Down)
        InterruptPull(); // the system took its finger away, as when a call comes in
    ProcessSelectSkillTarget(input);
    ProcessPickShot(input);
    ProcessShot(input);
    _prevState = input.State;
    (input.State != InputData::InputState::Unknown ? _onInput : _onNoInput)();
}

void InputHandler::ProcessLongPress(const InputData& input) {
    using enum InputData::InputState;
    if (input.State == Unknown)
        return;
    if (input.State == Down)
        _pressedAt = input.Position;
    const Ref<Actor> monster = GetPressedMonster(input.Position, IsLivingMonster);
    if (!monster || IsPulledTo(input.Position)) {
        _pressedMonsterSerial = _slingTargetSerial = 0;
        return;
    }
    if (input.State == Down) {
        _pressElapsed = 0;
        _pressedMonsterSerial = monster->Serial();
    }
    if (input.State != Press || monster->Serial() != _pressedMonsterSerial)
        return;

    _pressElapsed += Time::RealFrameSeconds();
    if (_pressElapsed <= Tables().DirectingInfo()->ActorToolTipPressTime)
        return;
    Events::Send(EventAttributeType::OnMonsterLongPressed,
                 Events::OnMonsterLongPressedParam(monster->Serial()));
    _pressedMonsterSerial = _slingTargetSerial = 0;
    AbandonAim();
}

// Far enough for a shot: then the player aims, and may take their time over it.
bool InputHandler::IsPulledTo(glm::vec2 screenPoint) const {
    const glm::vec3 pull = GetClickedWorldPosition(screenPoint) - GetClickedWorldPosition(_pressedAt);
    return glm::dot(pull, pull) >= Aiming::Settings().MinDragDistance;
}

void InputHandler::InterruptPull() {
    if (_currentState == State::Sliding && !_nothingSelected)
        AbandonAim();
}

// The press ends without a shot, and nothing of it stays on the floor, on the screen or at the opponent's.
void InputHandler::AbandonAim() {
    if (!IsAiming() || !_currentTurnActor)
        return;
    _currentState = State::Ready;
    if (const Ref<IInputController> controller = _currentTurnActor->InputController())
        controller->Disable();
    ReturnAim();
    InvokeShotInputChanged(SyncArrowState::Release, _downPosition);
    Events::Send(EventAttributeType::OnInputRelease, Events::OnInputReleaseParam(false));
}

void InputHandler::ProcessSelectSkillTarget(const InputData& input) {
    if (input.State != InputData::InputState::Up || _monsterPickSkillType == InstantSkillType::None)
        return;
    const Ref<Actor> target = GetPressedSkillTarget(input.Position);
    if (target && !target->IsDead() && InvokeActiveToggledInstantSkill(target->Serial())) {
        _currentState = State::Ready;
        _monsterPickSkillType = InstantSkillType::None;
    }
}

void InputHandler::ProcessPickShot(const InputData& input) {
    if (input.State != InputData::InputState::Down || _prevState == InputData::InputState::Down)
        return;
    const Ref<Actor> picked = GetPressedMonster(input.Position, CanBePicked);
    if (!picked) {
        if (_nothingSelected && !UIRaycaster::Instance()->IsEntered(input.Position))
            Events::Send(EventAttributeType::OnMonsterNotSelected);
        return;
    }

    const int serial = picked->Serial();
    InvokeSelectActor(serial);
    // Until one is picked, the turn's first monster only stands in as the shooter.
    const bool isBeingShot = serial == _slingTargetSerial && !_nothingSelected;
    if (serial != _pressedMonsterSerial || isBeingShot || picked->Team() != _currentTurnTeam)
        return;
    _currentState = State::Ready;
    if (InvokeChangeShotActor(serial))
        _actorContainer->SetEnableShotableEffectCurrentTeam(true, 0);
}

void InputHandler::ProcessShot(const InputData& input) {
    using enum InputData::InputState;
    if (input.State == Unknown || !_currentTurnActor)
        return;
    const glm::vec3 point = GroundPointOf(input);
    if (input.State == Down)
        BeginPress(input.Position, point);
    else if (input.State == Press && IsAiming())
        Slide(point);
    else if (input.State == Up && _currentState == State::Sliding && !_nothingSelected)
        Release(point);
}

// The camera follows a picked monster. The ground that it slides under a resting finger is no pull, or a slow
// tap would shoot.
glm::vec3 InputHandler::GroundPointOf(const InputData& input) {
    if (input.State == InputData::InputState::Down) {
        _restingAt = input.Position;
    } else if (_restingAt) {
        if (glm::distance(*_restingAt, input.Position) < RestingShareOfWidth * Screen::Size().x)
            return _downPosition;
        _restingAt.reset();
    }
    return GetClickedWorldPosition(input.Position);
}

void InputHandler::BeginPress(glm::vec2 screenPoint, glm::vec3 point) {
    _downPosition = point;
    if (UIRaycaster::Instance()->IsEntered(screenPoint) || _monsterPickSkillType != InstantSkillType::None) {
        _currentState = State::Ready;
        return;
    }
    InvokeShotInputChanged(SyncArrowState::Press, point);
    _currentState = State::Press;
    _slingTargetSerial = _currentTurnActor->Serial();
    _currentTurnActor->Press(point);
}

void InputHandler::Slide(glm::vec3 point) {
    _currentState = State::Sliding;
    if (_nothingSelected)
        return;
    _currentTurnActor->Drag(point);
    Events::Send(EventAttributeType::OnInputDrag, Events::OnInputDragParam(_downPosition, point));
    _inputSyncElapsed += Time::FrameSeconds();
    if (_inputSyncElapsed > ChangeNotifyInterval()) {
        InvokeShotInputChanged(SyncArrowState::Drag, point);
        _inputSyncElapsed = 0;
    }
}

void InputHandler::Release(glm::vec3 point) {
    InvokeShotInputChanged(SyncArrowState::Release, point);
    _currentState = State::Release;
    const Ref<Actor> shooter = _currentTurnActor;
    InputReleaseData shot;
    const bool isShot = shooter->IsShotRelease(point, shot.Direction, shot.SpeedRate, shot.Position);

    _currentState = isShot ? State::Cant : State::Ready;
    if (isShot)
        Device().PlayHaptic(HapticKind::Success);
    Events::Send(EventAttributeType::OnInputRelease, Events::OnInputReleaseParam(isShot));
    if (isShot && !InvokeShotReleased(shot))
        ReturnAim();
    else
        shooter->Release(isShot);
}

void InputHandler::ReturnAim() {
    if (!_currentTurnActor)
        return;
    _currentTurnActor->Release(false);
    if (const auto shakes = _currentTurnActor->ShakeCont())
        shakes->StopAll();
    _currentTurnActor->ShowArrow();
}

}
