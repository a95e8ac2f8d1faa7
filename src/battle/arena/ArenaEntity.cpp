/*
 * Assembles a battle from the arena's wire data and is the entry point through which the rest of
 * the game reaches its parts. Init builds field, controllers, mission and staging in a fixed
 * order; accessors to parts not built yet throw. The countdown then starts a routine that shows
 * the actors and marks the game as ready. Shots pass through the input callbacks, which check the
 * shooter, play the animation and fill the message to be sent. Each frame steps the life cycle and
 * mana controllers once everything is built.
 */
#include "battle/arena/ArenaEntity.h"

#include "battle/actions/ActionKinds.h"
#include "battle/ai/AIController.h"
#include "battle/arena/staging/InputCameraController.h"
#include "battle/arena/staging/ShotAnimationController.h"
#include "battle/arena/staging/SituationController.h"
#include "battle/arena/staging/StageBgmController.h"
#include "battle/arena/turn/DamagePreviewController.h"
#include "battle/arena/turn/NewerStates.h"
#include "battle/arena/turn/PickShotController.h"
#include "battle/arena/turn/TurnController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/controllers/MonsterAliveGainMpController.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/BattleEnd.h"
#include "battle/core/world/FpsController.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/RuleMaker.h"
#include "battle/core/world/StatusController.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/aiming/ArrowSharer.h"
#include "battle/input/aiming/MakeInputController.h"
#include "battle/input/touch/InputHandler.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "services/Replaying.h"

namespace Battle {

using namespace Engine;
using Common::Types::SyncArrowState;
using Events::EventAttributeType;
using Foundation::CoroutineManager;
using Lobby::MyInfo;

namespace {

constexpr float AppearSeconds = 0.8f; // of one side's actors

ActorMakers MakeActorMakers(Ref<ArrowSharer> arrows) {
    ActorMakers makers = Actions::ActionMakers();
    // Captures the reference by value, because the maker is called after this function has
    // returned.
    makers.InputController = [arrows](Actor& monster, ActorContainer& actors) {
        return MakeInputController(monster, actors, arrows);
    };
    return makers;
}

// Guards the parts that exist only after Init, so that early use ends in a clear exception and not
// in a null dereference. Parts appear one by one during Init, so some accessors already work while
// others still throw.
template <class Pointer>
auto& Built(const Pointer& part) {
    if (!part)
        throw InvalidOperationError("The arena has not been built yet");
    return *part;
}

}

Ref<ArenaEntity> ArenaEntity::CreateArena() {
    return SceneObject::Create("ArenaEntity")->Add<ArenaEntity>();
}

// These four exist from the start, so turn count and mission queries need no check before Init.
// The plain IMission stands in until Init gets a maker for a real one.
ArenaEntity::ArenaEntity()
    : _turnController(std::make_unique<TurnController>()),
      _skillActivator(std::make_unique<SkillActivator>()), _mission(std::make_unique<IMission>()),
      _newerStates(std::make_unique<NewerStates>()) {}

ArenaEntity::~ArenaEntity() = default;

void ArenaEntity::Created() {
    FpsController::SetForceLow(false);
    FpsController::OnArenaInit();
}

// What the actors rely on stays until the memory goes: they may be destroyed after the arena.
void ArenaEntity::Destroyed() {
    // ArenaHelper holds bare pointers to parts of this arena, handed over in BuildField, so it has
    // to let go of them first.
    ArenaHelper::Release();
    Release();
    // Replaced, not just reset, so that mission calls which still arrive find an object.
    _mission = std::make_unique<IMission>();
    _pickShotController.reset();
    _damagePreviewController.reset();
    _inputCameraController.reset();
    _turnController->Release();
}

void ArenaEntity::Release() {
    // There is no AI controller if the arena goes before Init has reached it.
    if (_aiController != nullptr)
        _aiController->Release();
}

RoutineHandle ArenaEntity::Run(Routine routine) {
    return CoroutineManager::StartCoroutine(this, std::move(routine));
}

// The order matters. The actors come first, since nearly every controller takes them. The AI
// controller comes before the mission, because the maker receives this arena and AddAI would throw
// without it. The damage preview comes later, so a maker cannot call AddGamePlayHandler yet.
void ArenaEntity::Init(const Wire::ArenaInfo& info, const MissionMaker& makeMission) {
    BuildField(info);
    _turnController->Init(*_actorContainer, info.turn_count());
    _pickShotController =
        std::make_unique<PickShotController>(*_actorContainer, *_turnController, _inputHandler);
    _monsterLifeCycleController =
        std::make_unique<MonsterLifeCycleController>(*_actorContainer, *_statusController);
    _monsterAliveGainMpController = std::make_unique<MonsterAliveGainMpController>(*_actorContainer);
    _aiController = std::make_unique<AIController>(*_actorContainer, *_statusController);
    if (makeMission)
        _mission = makeMission(*this);
    _turnController->Active = _mission->TurnLimitOn();
    BuildStaging();
    _damagePreviewController = std::make_unique<DamagePreviewController>(*_skillActivator, *_actorContainer);
    RoomId = info.room_id();
    InitSkill(info);
    AddTouchHandler(this);
    // Set once all parts stand, as StepControllers uses them without further checks, and before
    // OnArenaInit, so that the hook already sees a built arena.
    _isBuilt = true;
    OnArenaInit();
    if (CoroutineManager::ManuallyUpdate) // a battle that is caught up with has started long ago
        _gameStartReadyed = true;
}

void ArenaEntity::BuildField(const Wire::ArenaInfo& info) {
    _statusController = RuleMaker::CreateStatusController();
    _inputHandler = SceneObject::Create("InputHandler")->Add<InputHandler>();
    // In a replay the shots come from the record, so touches must not interfere.
    _inputHandler->InputEnable = !App::IsReplaying();

    _neutralEntity = std::make_unique<NeutralEntity>();
    for (const auto& wall : info.walls())
        AddWall(wall);
    // Sent after the loop, so that receivers get the complete set of walls.
    Events::Send(EventAttributeType::OnInitOutlineWall,
                 Events::OnInitOutlineWallParam(_neutralEntity->GetWalls()));

    _actorContainer =
        std::make_unique<ActorContainer>(SceneObject::Create("ActorGroup"), *_statusController,
                                         MakeActorMakers(_inputHandler->Owner().Add<ArrowSharer>()));
    ArenaHelper::Init(_neutralEntity.get(), _actorContainer.get(), _skillActivator.get());
    _inputHandler->Init(*_actorContainer);
    RuleMaker::ApplyGeneralRule(*_statusController, info);
    // The teams come last, when input, queries and the general rules are in place for the actors.
    _actorContainer->Init(info.team_black(), info.team_white());
}

void ArenaEntity::BuildStaging() {
    _situationController = SceneObject::Create("SituationController")->Add<SituationController>();
    _situationController->Init(*_actorContainer);
    _shotAnimationController = SceneObject::Create("ShotAnimationController")->Add<ShotAnimationController>();
    // Takes the situation controller, which therefore has to be made before it.
    _shotAnimationController->Init(_situationController);
    _inputCameraController = std::make_unique<InputCameraController>(*_actorContainer);
    StageBgmController::OnStartStage(StageSceneId);
}

ActorContainer& ArenaEntity::Actors() const {
    return Built(_actorContainer);
}

InputHandler& ArenaEntity::Input() const {
    return Built(_inputHandler);
}

Battle::StatusController& ArenaEntity::StatusController() const {
    return Built(_statusController);
}

MonsterLifeCycleController& ArenaEntity::LifeCycle() const {
    return Built(_monsterLifeCycleController);
}

DamagePreviewController& ArenaEntity::DamagePreview() const {
    return Built(_damagePreviewController);
}

void ArenaEntity::AddTouchHandler(ITouchHandler* handler) {
    Input().AddTouchHandler(handler);
}

void ArenaEntity::AddGamePlayHandler(IGamePlayHandler* handler) {
    DamagePreview().AddHandler(handler);
}

void ArenaEntity::AddAIHandler(IAIHandler* handler) {
    Built(_aiController).AddHandler(handler);
}

// The handler belongs to the mission present now. Init with a maker and Destroyed both put another
// in its place, and handlers added before that are not carried over.
void ArenaEntity::AddMissionHandler(IMissionHandler* handler) {
    _mission->AddHandler(handler);
}

Ref<AbstractAI> ArenaEntity::AddAI(const std::string& aiId) {
    return Built(_aiController).Create(aiId);
}

// Can be asked at any time: before Init the null check makes it false.
bool ArenaEntity::IsAIPlaying() const {
    return _aiController != nullptr && _aiController->Active() && _aiController->IsAITurn();
}

Ref<Actor> ArenaEntity::CurrentTurnActor() const {
    // Null before the field is built, and possibly afterwards, so callers have to check it.
    return _actorContainer != nullptr ? _actorContainer->CurrentTurnActor() : nullptr;
}

void ArenaEntity::SetCurrentTurnActor(Ref<Actor> actor) {
    Actors().SetCurrentTurnActor(actor->Team(), actor->Serial(), false);
}

int ArenaEntity::TurnCount() const {
    return _turnController->TurnCount();
}

int ArenaEntity::TurnElapsedTime() const {
    return _turnController->TurnElapsedSeconds();
}

bool ArenaEntity::IsAllActionEnd() const {
    return Actors().IsAllEnd();
}

bool ArenaEntity::ShotAllowable() const {
    // Aiming counts as allowed too, since only the Cant state blocks a shot. Without an input
    // handler the answer is false.
    return _inputHandler && _inputHandler->CurrentState() != InputHandler::State::Cant;
}

bool ArenaEntity::IsPlayerShooting() const {
    return IsShooted || Input().IsAiming();
}

bool ArenaEntity::MissionResetDone() const {
    // An inactive mission has nothing to reset and counts as done, so that nobody waits for it.
    return !_mission->Active() || _mission->StepResetDone();
}

void ArenaEntity::OnRetryMission() {
    _mission->OnRetryMission();
}

void ArenaEntity::OnResetMission(int stepIndex) {
    _mission->OnResetMission(stepIndex);
}

void ArenaEntity::OnEndMission(Common::Types::EndMissionType type) {
    _mission->OnEndMission(type);
}

bool ArenaEntity::IsGameStartReady() const {
    // Needs the start routine to have finished, or a battle that is being caught up with; an
    // active mission must also agree that the turn can end.
    return _gameStartReadyed && (!_mission->Active() || _mission->TurnEndAvailable());
}

RoutineHandle ArenaEntity::PickShotControllerCoroutine() const {
    return Built(_pickShotController).Coroutine();
}

// Nothing passes while the turn is changing. After that a result passes when its shooter's side
// has the turn. One whose monster is not found passes as well, since there is no side whose turn
// could be awaited.
bool ArenaEntity::CanDoShotResult(const Wire::ShotResult& result) const {
    if (IsChangeTurnProcessing())
        return false;
    const Ref<Actor> shooter = _isBuilt ? _actorContainer->GetMonster(result.monster_serial()) : nullptr;
    if (!shooter) {
        Debug::LogFormat("Shot Monster not found, Serial : {}", result.monster_serial());
        return true;
    }
    return shooter->Team() == _currentTurnTeam;
}

void ArenaEntity::EndPlay() {
    _play = Play::None;
    *_newerStates = {};
}

void ArenaEntity::FrameStep() {
    StepControllers(Time::FrameSeconds());
}

// For battles driven by hand: the caller supplies the time step, and the fixed update is run here
// right after the controllers.
void ArenaEntity::ManuallyUpdate(float deltaTime) {
    StepControllers(deltaTime);
    FrameController::Instance()->ManuallyFixedUpdate();
}

void ArenaEntity::StepControllers(float deltaTime) {
    // Frames may come before Init has created the controllers.
    if (!_isBuilt)
        return;
    _monsterLifeCycleController->Update(deltaTime);
    _monsterAliveGainMpController->Update(deltaTime);
}

void ArenaEntity::CountDownFinish() {
    // If the end of the battle has been delivered already, the start is not played any more.
    if (!BattleEnd::Instance()->IsDelivered())
        _gameStart = Run(GameStartProcess());
}

// OnCountDownFinish is called once on either path. A mission that needs no appearance effects gets
// there at once and skips all waits; other battles wait for the effects, and those outside a
// mission also for the fight display.
Routine ArenaEntity::GameStartProcess() {
    const auto directing = Tables().DirectingInfo();
    const bool isMission = MyInfo::Instance()->IsSingleMission();
    if (isMission && !_mission->NeedShowAppearDirecting()) {
        OnCountDownFinish();
    } else {
        const float secondSideDelay = Actors().ShowAppearEffects();
        // The delay is when the second side begins to appear, so its own 0.8 seconds are added: a
        // delay of 1.5 waits 2.3 seconds. Without a second side there is no wait for effects.
        co_yield Seconds{secondSideDelay > 0 ? secondSideDelay + AppearSeconds : 0};
        if (!isMission)
            co_yield Seconds{directing->FightUIDelayTime};
        OnCountDownFinish();
        co_yield Seconds{directing->GameStartDelayTime};
    }
    // Set before the hook, so that IsGameStartReady can already be true inside it.
    _gameStartReadyed = true;
    OnGameStartReady();
}

void ArenaEntity::DisableInput() {
    // May be called before the input handler exists, in contrast to EnableInput, which throws
    // then.
    if (_inputHandler)
        _inputHandler->SetCant();
}

void ArenaEntity::EnableInput() {
    Input().SetReady();
}

void ArenaEntity::OnShotSent() {
    DisableInput(); // the aim was given back if the shot had to wait for the connection
    _turnController->OnShotSent();
}

// Takes a shot back in all three places that know of it: the flag here, the turn controller and
// the input. Leaving one out would keep the turn in a half-shot state.
void ArenaEntity::CancleShot() {
    IsShooted = false;
    _turnController->OnShotReturned();
    Input().CancelShot();
}

bool ArenaEntity::IsStillToFling(int monsterSerial) const {
    // The null check has to come first, since there may be no actor with the turn.
    return CurrentTurnActor() && CurrentTurnActor()->Serial() == monsterSerial && !Input().IsAiming();
}

void ArenaEntity::ChangeShotActor(int serial) {
    Built(_pickShotController).ChangeShotActor(serial, false);
}

void ArenaEntity::EndOthersAim() {
    const Ref<Actor> shooter = CurrentTurnActor();
    // Only an aim of the other side is ended; the player's own is left alone.
    if (shooter && shooter->IsAimed() && !MyInfo::Instance()->IsOurTeam(shooter))
        shooter->CallAimOff();
}

bool ArenaEntity::IsShooterChosenHere() const {
    return Built(_pickShotController).IsChosenHere();
}

// Needs an actor with the turn, as its serial is read unchecked.
Wire::ShotInfo ArenaEntity::ToShotInfo(const InputReleaseData& data, const std::vector<int>& skillIds) const {
    Wire::ShotInfo shot;
    shot.set_pid(MyInfo::Instance()->Pid);
    shot.set_monster_serial(CurrentTurnActor()->Serial());
    *shot.mutable_direction() = Wire::ToWire(data.Direction);
    shot.set_power(data.SpeedRate);
    *shot.mutable_arrived_position() = Wire::ToWire(data.Position);
    // TurnElapsedTime is an int, so the duration is sent in whole seconds.
    shot.set_shot_duration(static_cast<float>(TurnElapsedTime()));
    shot.mutable_skill_ids()->Assign(skillIds.begin(), skillIds.end());
    return shot;
}

// Plays the animation with the skills reserved at this moment and hands the release data on
// unchanged.
bool ArenaEntity::OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) {
    DoShotAnimation(GetReservedSkillIds(), true);
    outData = data;
    return true;
}

bool ArenaEntity::OnShotInputChanged(int monsterSerial, SyncArrowState state, glm::vec3 worldPosition) {
    // Press and drag report input in progress to the frame rate control; any other state reports
    // its end.
    if (state == SyncArrowState::Press || state == SyncArrowState::Drag)
        FpsController::OnInputProcess();
    else
        FpsController::OnInputProcessEnd();
    return true;
}

// Returns true only if the monster really became the shooter. Needs a finished Init, because the
// pick controller is used directly.
bool ArenaEntity::OnChangeShotActor(int monsterSerial) {
    const Ref<Actor> picked = Actors().GetMonster(monsterSerial);
    const bool isMyTurn = MyInfo::Instance()->IsOurTeam(CurrentTurnActor());
    // On the player's own turn the input must be ready and the picked monster must be one of
    // theirs; otherwise the pick is refused without an event. On other turns this check does not
    // apply.
    if (isMyTurn &&
        (Input().CurrentState() != InputHandler::State::Ready || !MyInfo::Instance()->IsOurTeam(picked)))
        return false;
    // Here the refusal is announced, so that the player can be told that the monster has already
    // shot.
    if (Aiming::IsMovedByPlayer(CurrentTurnActor()) && !_pickShotController->CanShot(picked)) {
        Events::Send(EventAttributeType::OnFailPickMonster,
                     Events::OnFailPickMonsterParam(monsterSerial,
                                                    Common::Types::FailPickMonsterReason::AlreadyShoted));
        return false;
    }
    if (!_pickShotController->ChangeShotActor(monsterSerial, false))
        return false;
    // Noted only after the change has succeeded, so a refused pick does not count as a choice.
    _pickShotController->NoteChoice();
    return true;
}

bool ArenaEntity::OnActiveToggledInstantSkill(int monsterSerial) {
    const Ref<Actor> target = FindActor(monsterSerial);
    // A serial that matches no actor gives false. The input has to be ready, so a skill cannot be
    // aimed at a target during a drag.
    return target && Input().CurrentState() == InputHandler::State::Ready &&
           _skillActivator->CanActiveInstantSkill(target, GetToggledInstantSkillId());
}

}
