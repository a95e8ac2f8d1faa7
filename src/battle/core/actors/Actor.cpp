/*
 * Builds an actor from its entry, answers questions about its state, and takes it apart again.
 * Init fills the shared info record first, since the controllers, the collider and the choice
 * between summoner and monster all read it, then makes the controllers common to both kinds and
 * those of its own kind. The getters pass questions on to whichever controller holds the answer
 * and fall back to a neutral value when it is null. Clear stops what is running and empties the
 * controller pointers, so that later calls take those same fallbacks.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/IStatusController.h"
#include "engine/physics/Collider.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/GuideLineInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

DESCRIBE_COMPONENT(Battle::Actor, (), (_model), ())

namespace Battle {

using namespace Engine;

// The info record exists from construction on, so Info() is not null even before Init.
Actor::Actor() : _info(std::make_shared<BaseInfo>()) {}
Actor::~Actor() = default;

// Runs once before the actor is used. The order matters: records, shared controllers, collider,
// then the controllers of its kind.
void Actor::Init(ActorContainer& actorContainer, IStatusController& statusController,
                 const ActorEntry& entry) {
    ActorBase::Init(actorContainer, statusController, entry);
    _positionIndex = entry.PositionIndex;
    *_info = {.Serial = entry.Serial,
              .Id = entry.Id,
              .Level = entry.Level,
              .IsMono = Lobby::MyInfo::Instance()->IsMonoStage(),
              .Team = entry.Team,
              .Owner = this,
              .StatusController = &statusController};
    _info->LookUpRecords();
    // Clear takes this subscription back; without that the clock would go on calling a removed
    // actor.
    FrameController::Instance()->OnFixedUpdate.Add({this, &Actor::OnFixedUpdate});

    MakeSharedControllers(entry);
    // No size controller exists yet, so DefenseSize() gives the plain size from the record here. A
    // monster's size controller receives this same collider later.
    Get<SphereCollider>()->SetRadius(DefenseSize());
    if (IsSummoner())
        MakeSummonerControllers();
    else
        MakeMonsterControllers();

    _firstPosition = Position();
    MaxGuideLineBoundCount = Tables().GuideLineInfo()[ActorInfo().GuideLineInfoId]->MaxBoundCount;
    CreateDeadPreviewEffect();
}

void Actor::MakeSharedControllers(const ActorEntry& entry) {
    _hpCont = std::make_unique<Battle::HpController>(this);
    _hpCont->Init(entry.Hp, entry.Shield);
    _scaleCont = std::make_unique<ScaleController>();
    _rotationCont = MakeRotationController(ActorInfo().RotateMinValue, ActorInfo().RotateMaxValue);
    _buffCont = std::make_unique<BuffController>(this);
    _pressCont = std::make_unique<PressController>(this);
    _directingMoveCont = std::make_unique<Battle::DirectingMoveController>(this);
    _shadowProjector = MakeShadow(ActorInfo().GetShadowSize());
    // Takes the shadow made on the line before, so the two cannot change places.
    _modelCont = std::make_unique<Battle::ModelController>(this, _shadowProjector);
    // Subscribed before Init, so that a model change raised during Init is not missed.
    _modelCont->OnModelChanged.Add({this, &Actor::OnModelChanged});
    _modelCont->Init();
    _skillCont = std::make_unique<SkillController>(this);
}

void Actor::MakeSummonerControllers() {
    _summonerFaintCont = std::make_unique<SummonerFaintcontroller>(this);
    _reviveCont = std::make_unique<Battle::ReviveController>(this);
    // Needs both a registered maker and an action record; otherwise the summoner simply has no
    // action and the pointer stays null.
    if (const auto& make = GetActorContainer().Makers().SummonerAction; make && _info->SummonerActionInfo)
        _summonerAction = make(*this);
    if (_summonerAction)
        _summonerAction->Init(this);
}

void Actor::MakeMonsterControllers() {
    _moveCont = std::make_unique<Battle::MoveController>(this);
    _normalHitCont = std::make_unique<NormalHitController>(this);
    // Binds to the buff controller's address, so MakeSharedControllers must have run before.
    _normalHitCont->OnNormalHitEvent.Add({_buffCont.get(), &BuffController::NormalHit});
    if (const auto& make = GetActorContainer().Makers().InputController)
        _inputController = make(*this, GetActorContainer());
    _comboActionCont = std::make_unique<Battle::ComboActionController>(this);
    _slingActionCont = std::make_unique<Battle::SlingActionController>(this);
    _autoActionCont = std::make_unique<Battle::AutoActionController>(this);
    _monsterSizeCont = std::make_unique<Battle::MonsterSizeController>(this, Get<SphereCollider>());

    // The Init calls wait until every controller above exists, so one that asks the actor for a
    // sibling will find it.
    _moveCont->Init();
    if (_inputController)
        _inputController->Init();
    _comboActionCont->Init();
    _slingActionCont->Init();
    _autoActionCont->Init();
    _idleEffectSerial.Attach(*this, Effects().IdleEffectPath);
}

void Actor::Clear() {
    // Comes first because calling the aim off needs the input, press and model controllers, which
    // are given up at the end.
    if (_isAimed) // by a finger that still pulls
        CallAimOff();
    if (const auto clock = FrameController::Current())
        clock->OnFixedUpdate.Remove({this, &Actor::OnFixedUpdate});
    StopGlide();
    for (ActionController* controller : ActionControllers())
        if (controller != nullptr)
            controller->CutOff();
    if (_directingMoveCont)
        _directingMoveCont->ForceStop();
    Routines::Stop(_syncArrowRoutine);
    _deadPreviewEffectSerial.Stop();
    Presentation::EffectManager::Instance()->DetachAll(&Owner());
    if (_modelCont)
        _modelCont->Release();
    // Moving a unique_ptr leaves null behind, so from here on the getters report none, Hp() is 0
    // and IsMoving() is false. The objects themselves live on in _dropped until the actor is
    // destroyed, which lets a controller that is still on the call stack return normally.
    const auto drop = [this](auto&... controllers) { (_dropped.push_back(std::move(controllers)), ...); };
    drop(_modelCont, _hpCont, _scaleCont, _rotationCont, _buffCont, _pressCont, _directingMoveCont,
         _summonerFaintCont, _reviveCont, _moveCont, _normalHitCont, _inputController, _comboActionCont,
         _slingActionCont, _autoActionCont, _summonerAction);
}

// The serial stands in brackets after the id: id 1203 with serial 7 ends in "1203(7)", preceded by
// the team's text.
std::string Actor::ToString() const {
    return fmt::format("{}{}({})", Common::StaticData::ToText(Team()), Id(), Serial());
}

const Common::StaticData::Actor::EffectInfo& Actor::Effects() const {
    return ActorInfo().Effect();
}

// 0 before Init and after Clear, when there is no controller to ask.
int Actor::Hp() const {
    return _hpCont ? _hpCont->Hp() : 0;
}
int Actor::Shield() const {
    return _hpCont ? _hpCont->Shield() : 0;
}
bool Actor::IsSummoner() const {
    return ActorInfo().Type == Common::Types::ActorType::Summoner;
}
int Actor::SummonerFaintTurn() const {
    return _summonerFaintCont ? _summonerFaintCont->FaintTurn() : 0;
}

float Actor::DefenseSize() const {
    return _monsterSizeCont ? _monsterSizeCont->DefenseSize() : ActorInfo().DefenseSize;
}
float Actor::AttackSize() const {
    return _monsterSizeCont ? _monsterSizeCont->AttackSize() : 0;
}
float Actor::ComboSize() const {
    return _monsterSizeCont ? _monsterSizeCont->ComboSize() : 0;
}

// A move that stops when it hits takes the large monster's count; any other move, or no move
// record at all, takes the small one's.
int Actor::GuideLineMonsterBoundCount() const {
    const auto& counts = Tables().ArrowInfo()->GuideLine();
    return _info->MoveInfo && _info->MoveInfo->StopWhenHit ? counts.LargeMonsterBoundCount
                                                           : counts.SmallMonsterBoundCount;
}

// A seal with 1 turn left still blocks the action, and 0 frees it. A record id of 0 means that the
// actor has no such action.
bool Actor::CanComboAction() const {
    return _comboSeal.TurnCount < 1 && ActorInfo().ComboActionInfoId != 0;
}
bool Actor::CanSlingAction() const {
    return ActorInfo().SlingActionInfoId != 0;
}

bool Actor::IsStrongComboAction() const {
    return _buffCont && _buffCont->IsStrongComboAction();
}
bool Actor::IsStrongSlingAction() const {
    return _buffCont && _buffCont->IsStrongSlingAction();
}
// Auto actions have no buff check of their own: they share the combo's, but only while this actor
// is not the one to shoot.
bool Actor::IsStrongAutoAction() const {
    return !_isActiveTurn && IsStrongComboAction();
}
bool Actor::IsStrongNormalHit() const {
    return _buffCont && _buffCont->IsStrongNormalHit();
}

bool Actor::IsMoving() const {
    return _moveCont && _moveCont->IsMoving();
}
// A missing controller counts as finished, so a summoner, which has none of these four, reads as
// ended and holds nobody up.
bool Actor::IsAllActionEnd() const {
    const auto isDoing = [](const auto& controller) { return controller && controller->IsDoing(); };
    return !IsMoving() && !isDoing(_comboActionCont) && !isDoing(_slingActionCont) &&
           !isDoing(_autoActionCont);
}

Actor::ObjectRef Actor::CurrentModel() const {
    return _modelCont ? _modelCont->CurrentModel() : _model;
}
// None before Init and after Clear, so code that can run at those times has to test _modelCont or
// the result first.
Ref<AnimationController> Actor::Animation() const {
    return _modelCont ? &_modelCont->Animation() : nullptr;
}
// This and the getters below lend a controller without giving up ownership. Ask again rather than
// keep the result, since Clear makes them return none.
Ref<ModelController> Actor::ModelController() const {
    return _modelCont.get();
}
Ref<HpController> Actor::HpController() const {
    return _hpCont.get();
}
Ref<DirectingMoveController> Actor::DirectingMoveController() const {
    return _directingMoveCont.get();
}
Ref<MoveController> Actor::MoveController() const {
    return _moveCont.get();
}
Ref<ComboActionController> Actor::ComboActionController() const {
    return _comboActionCont.get();
}
Ref<SlingActionController> Actor::SlingActionController() const {
    return _slingActionCont.get();
}
Ref<AutoActionController> Actor::AutoActionController() const {
    return _autoActionCont.get();
}
Ref<MonsterSizeController> Actor::MonsterSizeController() const {
    return _monsterSizeCont.get();
}
Ref<IInputController> Actor::InputController() const {
    return _inputController.get();
}
Ref<SummonerFaintcontroller> Actor::SummonerFaintController() const {
    return _summonerFaintCont.get();
}
Ref<ReviveController> Actor::ReviveController() const {
    return _reviveCont.get();
}

}
