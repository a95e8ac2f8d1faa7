// Bodies that link until the real ones arrive.
#pragma clang diagnostic ignored "-Wunused-private-field"
#include "engine/animation/Animator.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorBase.h"
#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/ActorContainerHelper.h"
#include "battle/core/actors/ActorMakers.h"
#include "battle/core/actors/IActorHeader.h"
#include "battle/core/actors/IInputController.h"
#include "battle/core/actors/ITurnHandler.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/controllers/ActionControllers.h"
#include "battle/core/controllers/Actions.h"
#include "battle/core/controllers/BuffController.h"
#include "battle/core/controllers/DirectingMoveController.h"
#include "battle/core/controllers/DontDragMonsterController.h"
#include "battle/core/controllers/HpController.h"
#include "battle/core/controllers/MonsterAliveGainMpController.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/core/controllers/MonsterSizeController.h"
#include "battle/core/controllers/MoveController.h"
#include "battle/core/controllers/MoveFreezeController.h"
#include "battle/core/controllers/NormalHitController.h"
#include "battle/core/controllers/PressController.h"
#include "battle/core/controllers/ReviveController.h"
#include "battle/core/controllers/SkillController.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/looks/ModelController.h"
#include "battle/core/looks/ModelMaterialController.h"
#include "battle/core/looks/RotationController.h"
#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/FpsController.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/FrameEventController.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/NeutralEntity.h"
#include "battle/core/world/Obstacles.h"
#include "battle/core/world/RuleMaker.h"
#include "battle/core/world/StatusController.h"
#include "battle/core/world/WallEntity.h"
#include "battle/core/world/WallFactory.h"
#include "engine/reflect/Describe.h"
#include "protocol/battle/ShotResult.pb.h"
DESCRIBE_COMPONENT(Battle::Actor, (), (_model), ())
#define LATER                                                                                                \
    {                                                                                                        \
        throw Engine::NotImplementedError(__func__);                                                         \
    }
namespace Battle::FpsController {
auto ForceLow() -> bool LATER
}
namespace Battle::FpsController {
auto SetForceLow(bool forceLow) -> void LATER
}
namespace Battle::FpsController {
auto OnArenaInit() -> void LATER
}
namespace Battle::FpsController {
auto OnInputProcess() -> void LATER
}
namespace Battle::FpsController {
auto OnInputProcessEnd() -> void LATER
}
namespace Battle::FpsController {
auto OnShotStart() -> void LATER
}
namespace Battle::FpsController {
auto OnShotEnd() -> void LATER
}
namespace Battle::RuleMaker {
auto CreateStatusController() -> std::unique_ptr<StatusController> LATER
}
namespace Battle::RuleMaker {
auto ApplyGeneralRule(StatusController& controller, const Common::Protocol::Battle::ArenaInfo& arenaInfo)
    -> void LATER
}
namespace Battle::RuleMaker {
auto ApplyRule(StatusController& controller, const std::string& ruleId) -> void LATER
}
namespace Battle {
auto FrameController::Reset() -> void LATER
}
namespace Battle {
auto FrameController::ManuallyFixedUpdate() -> void LATER
}
namespace Battle {
auto FrameController::SpeedUp(float speed) -> void LATER
}
namespace Battle {
auto FrameController::SpeedUpEnable() const -> bool LATER
}
namespace Battle {
auto FrameController::SpeedUpForSeconds(float time) -> void LATER
}
namespace Battle {
auto FrameController::Paused(bool paused) -> void LATER
}
namespace Battle {
auto FrameController::Destroyed() -> void LATER
}
namespace Battle {
auto FrameController::EndSpeedUpAfter(float realSeconds) -> Engine::Routine LATER
}
namespace Obstacles {
auto ObstacleBase::Created() -> void LATER
}
namespace Obstacles {
auto BreakableObstacle::Hit() -> void LATER
}
namespace Obstacles {
auto BreakableObstacle::Destroy(float seconds) -> Engine::Routine LATER
}
namespace Battle {
auto NeutralEntity::WallLayer() -> int LATER
}
namespace Battle {
NeutralEntity::NeutralEntity() {}
}
namespace Battle {
auto NeutralEntity::CreateWall(const Common::Protocol::Battle::ArenaInfo_Wall& wall) -> void LATER
}
namespace Battle {
auto NeutralEntity::GetWall(int serial) const -> Engine::Ref<WallEntity> LATER
}
namespace Battle {
auto NeutralEntity::RemoveWall(int serial) -> void LATER
}
namespace Battle {
auto FrameEventController::AddEvent(int frame, std::function<void()> action) -> void LATER
}
namespace Battle {
auto FrameEventController::Init() -> void LATER
}
namespace Battle {
auto FrameEventController::OnFixedUpdate(float seconds, int frame) -> void LATER
}
namespace Battle::WallFactory {
auto Create(const Common::Protocol::Battle::ArenaInfo_Wall& wall) -> Engine::Ref<WallEntity> LATER
}
namespace Battle::WallFactory {
auto ApplyModel(const std::string& modelPath, float halfExtentX, float halfExtentZ, Engine::SceneObject& wall)
    -> void LATER
}
namespace Battle {
auto StatusController::GetMaxHp(const Actor& actor) const -> float LATER
}
namespace Battle {
auto StatusController::GetMaxHp(const Minion& minion) const -> float LATER
}
namespace Battle {
auto StatusController::GetReviveTurn(const Actor& actor) const -> int LATER
}
namespace Battle {
auto StatusController::GetCoolTime(const ::Skill::SkillImpl& skill) const -> int LATER
}
namespace Battle {
auto StatusController::GetCoolTime(const SkillLevelInfo& skill) const -> int LATER
}
namespace Battle {
auto StatusController::GetReduceSummonerHpWhenDead(const Actor& actor, int elo) const -> int LATER
}
namespace Battle {
auto StatusController::GetPickShotTurn(const Actor& actor) const -> int LATER
}
namespace Battle {
auto StatusController::AddProcedure(const Procedure<float>& procedure) -> void LATER
}
namespace Battle {
auto StatusController::AddProcedure(const Procedure<int>& procedure) -> void LATER
}
namespace Battle {
auto StatusController::CalculateFloatStatus(Status type, TeamType team, float baseValue) const -> float LATER
}
namespace Battle {
auto StatusController::CalculateIntStatus(Status type, TeamType team, int baseValue) const -> int LATER
}
namespace Battle {
Actor::Actor() {}
}
namespace Battle {
Actor::~Actor() {}
}
namespace Battle {
auto Actor::Init(ActorContainer& actorContainer, IStatusController& statusController, const ActorEntry& entry)
    -> void LATER
}
namespace Battle {
auto Actor::Clear() -> void LATER
}
namespace Battle {
auto Actor::ToString() const -> std::string LATER
}
namespace Battle {
auto Actor::Hp() const -> int LATER
}
namespace Battle {
auto Actor::Shield() const -> int LATER
}
namespace Battle {
auto Actor::IsSummoner() const -> bool LATER
}
namespace Battle {
auto Actor::SummonerFaintTurn() const -> int LATER
}
namespace Battle {
auto Actor::DefenseSize() const -> float LATER
}
namespace Battle {
auto Actor::AttackSize() const -> float LATER
}
namespace Battle {
auto Actor::ComboSize() const -> float LATER
}
namespace Battle {
auto Actor::GuideLineMonsterBoundCount() const -> int LATER
}
namespace Battle {
auto Actor::CanComboAction() const -> bool LATER
}
namespace Battle {
auto Actor::CanSlingAction() const -> bool LATER
}
namespace Battle {
auto Actor::IsStrongComboAction() const -> bool LATER
}
namespace Battle {
auto Actor::IsStrongSlingAction() const -> bool LATER
}
namespace Battle {
auto Actor::IsStrongAutoAction() const -> bool LATER
}
namespace Battle {
auto Actor::IsStrongNormalHit() const -> bool LATER
}
namespace Battle {
auto Actor::IsMoving() const -> bool LATER
}
namespace Battle {
auto Actor::IsAllActionEnd() const -> bool LATER
}
namespace Battle {
auto Actor::CurrentModel() const -> ObjectRef LATER
}
namespace Battle {
auto Actor::Animation() const -> Engine::Ref<AnimationController> LATER
}
namespace Battle {
auto Actor::ModelController() const -> Engine::Ref<Battle::ModelController> LATER
}
namespace Battle {
auto Actor::HpController() const -> Engine::Ref<Battle::HpController> LATER
}
namespace Battle {
auto Actor::DirectingMoveController() const -> Engine::Ref<Battle::DirectingMoveController> LATER
}
namespace Battle {
auto Actor::MoveController() const -> Engine::Ref<Battle::MoveController> LATER
}
namespace Battle {
auto Actor::ComboActionController() const -> Engine::Ref<Battle::ComboActionController> LATER
}
namespace Battle {
auto Actor::SlingActionController() const -> Engine::Ref<Battle::SlingActionController> LATER
}
namespace Battle {
auto Actor::AutoActionController() const -> Engine::Ref<Battle::AutoActionController> LATER
}
namespace Battle {
auto Actor::MonsterSizeController() const -> Engine::Ref<Battle::MonsterSizeController> LATER
}
namespace Battle {
auto Actor::InputController() const -> Engine::Ref<IInputController> LATER
}
namespace Battle {
auto Actor::SummonerFaintController() const -> Engine::Ref<SummonerFaintcontroller> LATER
}
namespace Battle {
auto Actor::ReviveController() const -> Engine::Ref<Battle::ReviveController> LATER
}
namespace Battle {
auto Actor::Appear(float delay) -> void LATER
}
namespace Battle {
auto Actor::BeginNextTurn(TeamType currentTeam) -> void LATER
}
namespace Battle {
auto Actor::CleanUp(TeamType currentTurn) -> void LATER
}
namespace Battle {
auto Actor::TurnEnd(TeamType currentTurn) -> void LATER
}
namespace Battle {
auto Actor::StageEnd(bool isWon) -> void LATER
}
namespace Battle {
auto Actor::PlayWinCeremony() -> void LATER
}
namespace Battle {
auto Actor::ProcessDamage(int damage, ChangeHpReason reason) -> void LATER
}
namespace Battle {
auto Actor::RecoverHp(int delta) -> void LATER
}
namespace Battle {
auto Actor::SetShieldAmount(int shield) -> void LATER
}
namespace Battle {
auto Actor::Suicide() -> void LATER
}
namespace Battle {
auto Actor::ProcessDead() -> void LATER
}
namespace Battle {
auto Actor::Revive(float hpRate) -> void LATER
}
namespace Battle {
auto Actor::SetFullHpFromTest() -> void LATER
}
namespace Battle {
auto Actor::AddBuff(const std::string& buffId, int level, int stackCount, bool isReset) -> void LATER
}
namespace Battle {
auto Actor::SetStrongMode(bool active) -> void LATER
}
namespace Battle {
auto Actor::ActiveSkill(Engine::Ref<::Skill::SkillImpl> skill) -> void LATER
}
namespace Battle {
auto Actor::GetSkillStackCount(int skillId) const -> int LATER
}
namespace Battle {
auto Actor::SealComboAction(int turnCount) -> void LATER
}
namespace Battle {
auto Actor::SealSkill(int turnCount, const VAPathInfo& effectPath) -> void LATER
}
namespace Battle {
auto Actor::ChangeMove(const std::string& moveId) -> void LATER
}
namespace Battle {
auto Actor::SetComboActionLockOnTarget(Engine::Ref<ActorBase> target) -> void LATER
}
namespace Battle {
auto Actor::CanLockOnComboAction() const -> bool LATER
}
namespace Battle {
auto Actor::GetComboActionType() const -> std::string LATER
}
namespace Battle {
auto Actor::OnFixedUpdate(float fixedDeltaTime, int frameCount) -> void LATER
}
namespace Battle {
auto Actor::Go(const ShotResult& shotResult) -> void LATER
}
namespace Battle {
auto Actor::Arrived() -> void LATER
}
namespace Battle {
auto Actor::ShakeCameraWhenArrived(bool isEnemyHitted) -> void LATER
}
namespace Battle {
auto Actor::Hit(Engine::Ref<ActorBase> defender, float damage, AttackType attackType,
                const VAPathInfo& hitEffectPath, int skillId) -> void LATER
}
namespace Battle {
auto Actor::GotHit(Engine::Ref<Actor> attacker, float damage, AttackType type) -> void LATER
}
namespace Battle {
auto Actor::Freeze(const FreezeInfo& freezeInfo, Engine::Ref<Actor> attacker) -> void LATER
}
namespace Battle {
auto Actor::Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) -> void LATER
}
namespace Battle {
auto Actor::SyncPosition(glm::vec3 position) -> void LATER
}
namespace Battle {
auto Actor::DoSummonerAction(
    std::vector<Common::Protocol::Battle::ShotResult_SummonerActionResultInfo> results)
    -> Engine::Routine LATER
}
namespace Battle {
auto Actor::TowardDir() const -> glm::vec3 LATER
}
namespace Battle {
auto Actor::SetTowardDir(glm::vec3 direction) -> void LATER
}
namespace Battle {
auto Actor::LockDirection() const -> bool LATER
}
namespace Battle {
auto Actor::SetLockDirection(bool locked) -> void LATER
}
namespace Battle {
auto Actor::DefaultRotation() const -> glm::quat LATER
}
namespace Battle {
auto Actor::Rotate(const glm::quat& rotation) -> void LATER
}
namespace Battle {
auto Actor::RotateInSeconds(const glm::quat& endRotation, float time) -> void LATER
}
namespace Battle {
auto Actor::RotateByCurve(const glm::quat& endRotation, const Engine::Curve& curve, float rotateTime)
    -> void LATER
}
namespace Battle {
auto Actor::RotateToTarget(ObjectRef target, float time) -> void LATER
}
namespace Battle {
auto Actor::RotateByInfo(const Common::StaticData::Action::ActionRotateInfo& rotateInfo, ObjectRef target)
    -> void LATER
}
namespace Battle {
auto Actor::GetOffset(const OffsetInfo& offsetInfo) const -> glm::vec3 LATER
}
namespace Battle {
auto Actor::GetOffset(const OffsetInfo& offsetInfo, glm::vec3 dir) -> glm::vec3 LATER
}
namespace Battle {
auto Actor::Press(glm::vec3 pos) -> void LATER
}
namespace Battle {
auto Actor::Drag(glm::vec3 pos) -> void LATER
}
namespace Battle {
auto Actor::IsShotRelease(glm::vec3 pos, glm::vec3& direction, float& speedRate, glm::vec3& position)
    -> bool LATER
}
namespace Battle {
auto Actor::Release(bool isShot) -> bool LATER
}
namespace Battle {
auto Actor::ShowArrow() -> void LATER
}
namespace Battle {
auto Actor::HideArrow() -> void LATER
}
namespace Battle {
auto Actor::SetShotDraggablePosition(glm::vec3 position) -> void LATER
}
namespace Battle {
auto Actor::SyncOthersArrow(Common::Types::SyncArrowState state, glm::vec3 worldPosition) -> void LATER
}
namespace Battle {
auto Actor::ChangeMode(bool isActiveTeam, bool isActiveTurn, bool isForcePlayAnimation) -> void LATER
}
namespace Battle {
auto Actor::ChangeModel(bool isActiveTeam, bool isActiveTurn) -> void LATER
}
namespace Battle {
auto Actor::ChangeModelBySkill(const std::string& modelPath) -> void LATER
}
namespace Battle {
auto Actor::ChangeModelSize(const Engine::Curve& curve, float scale, bool isReverse, ScaleType type)
    -> void LATER
}
namespace Battle {
auto Actor::HideModel() -> void LATER
}
namespace Battle {
auto Actor::ShowModel() -> void LATER
}
namespace Battle {
auto Actor::ShowShotableEffect(bool enable) -> void LATER
}
namespace Battle {
auto Actor::AttachEnemyNextTurnEffect() -> void LATER
}
namespace Battle {
auto Actor::SetMaterialType(ActorMaterialType type) -> void LATER
}
namespace Battle {
auto Actor::SetRenderQueue(int order) -> void LATER
}
namespace Battle {
auto Actor::SetLayerRecursively(ObjectRef object, int selectLayer, int changeLayer) -> void LATER
}
namespace Battle {
auto Actor::Shake(const std::string& shakeId) -> std::shared_ptr<Presentation::ShakeHolder> LATER
}
namespace Battle {
auto Actor::Shake(const Common::StaticData::ShakeInfo& shakeInfo)
    -> std::shared_ptr<Presentation::ShakeHolder> LATER
}
namespace Battle {
auto Actor::SetHeader(ObjectRef header) -> void LATER
}
namespace Battle {
auto Actor::SetSummonerDamageUI(ObjectRef damageUI) -> void LATER
}
namespace Battle {
auto Actor::OnSetPreviewHp(int delta, bool displaySummoner, bool displayMonster) -> void LATER
}
namespace Battle {
auto Actor::OnActivePreview(bool active) -> void LATER
}
namespace Battle {
auto Actor::PlayComboActionAnimation() -> void LATER
}
namespace Battle {
auto Actor::PlaySlingActionAnimation() -> void LATER
}
namespace Battle {
auto Actor::PlayAutoActionAnimation() -> void LATER
}
namespace Battle {
auto Actor::PlaySummonerActionAnimation() -> void LATER
}
namespace Battle {
auto Actor::StopComboActionAnimation(bool hasExitTime) -> void LATER
}
namespace Battle {
auto Actor::StopSlingActionAnimation(bool hasExitTime) -> void LATER
}
namespace Battle {
auto Actor::StopAutoActionAnimation(bool hasExitTime) -> void LATER
}
namespace Battle {
auto Actor::SetAnimationSpeed(float speed) -> void LATER
}
namespace Battle {
auto Actor::SetMoveSpeedRate(float rate) -> void LATER
}
namespace Battle {
auto Actor::ShowEmotion(const std::string& stateId) -> void LATER
}
namespace Battle {
auto Actor::CancelEmotion() -> void LATER
}
namespace Battle {
auto Actor::Seal::Set(Actor& owner, int turnCount, const VAPathInfo& effect) -> void LATER
}
namespace Battle {
auto Actor::Seal::CountDown() -> void LATER
}
namespace Battle {
auto Actor::MakeSummonerControllers() -> void LATER
}
namespace Battle {
auto Actor::MakeMonsterControllers() -> void LATER
}
namespace Battle {
auto Actor::CreateDeadPreviewEffect() -> void LATER
}
namespace Battle {
auto Actor::OnModelChanged(ObjectRef model) -> void LATER
}
namespace Battle {
auto Actor::FollowModelWithShadow() -> void LATER
}
namespace Battle {
auto Actor::AppearAfter(float delay) -> Engine::Routine LATER
}
namespace Battle {
auto Actor::ReserveActions(const ShotResult& shotResult) -> void LATER
}
namespace Battle {
auto Actor::HitEffectOf(AttackType attackType) const -> const VAPathInfo* LATER
}
namespace Battle {
auto Actor::PlayHitScale() -> void LATER
}
namespace Battle {
auto Actor::SetFreezeSpeeds(float speed, float scaleSpeed, bool effectsToo) -> void LATER
}
namespace Battle {
auto Actor::Unfreeze(float duration) -> Engine::Routine LATER
}
namespace Battle {
auto Actor::LockDirectionFor(const glm::quat& endRotation, float time) -> void LATER
}
namespace Battle {
auto Actor::UnlockDirection(float time) -> Engine::Routine LATER
}
namespace Battle {
auto Actor::GlideArrow(glm::vec3 start, glm::vec3 end) -> Engine::Routine LATER
}
namespace Battle {
auto Actor::DelayAnimation(bool& isWaiting, std::optional<float> startTime,
                           void (AnimationController::*play)()) -> Engine::Routine LATER
}
namespace Battle {
auto Actor::DelaySummonerActionAnimation() -> Engine::Routine LATER
}
namespace Battle::ActorContainerHelper {
auto GetShotableActors(const Actors& actors) -> Actors LATER
}
namespace Battle::ActorContainerHelper {
auto GetHighestHp(const Actors& actors) -> int LATER
}
namespace Battle::ActorContainerHelper {
auto GetHighestHpActors(const Actors& actors) -> Actors LATER
}
namespace Battle::ActorContainerHelper {
auto GetHighestLevel(const Actors& actors) -> int LATER
}
namespace Battle::ActorContainerHelper {
auto GetHighestLevelActors(const Actors& actors) -> Actors LATER
}
namespace Battle {
auto ActorBaseInfo::LookUpRecords() -> void LATER
}
namespace Battle {
auto ActorBaseInfo::ChangeLevel(int level) -> void LATER
}
namespace Battle {
auto ActorBaseInfo::ApplyLevelData() -> void LATER
}
namespace Battle {
auto ActorBaseInfo::Hp() const -> int LATER
}
namespace Battle {
auto ActorBaseInfo::MaxHp() const -> int LATER
}
namespace Battle {
auto ActorBaseInfo::Shield() const -> int LATER
}
namespace Battle {
auto ActorBaseInfo::ReviveTurn() const -> int LATER
}
namespace Battle {
auto ActorBaseInfo::Position() const -> glm::vec3 LATER
}
namespace Battle {
auto ActorBaseInfo::GetComboActionTableValue(const Actor& target, Common::Types::ActionTableType type) const
    -> float LATER
}
namespace Battle {
auto ActorBaseInfo::GetSlingActionTableValue(const Actor& target, Common::Types::ActionTableType type) const
    -> float LATER
}
namespace Battle {
Minion::Minion() {}
}
namespace Battle {
Minion::~Minion() {}
}
namespace Battle {
auto Minion::Init(ActorContainer& actorContainer, IStatusController& statusController,
                  const ActorEntry& entry) -> void LATER
}
namespace Battle {
auto Minion::LoadModel(glm::vec3 direction) -> void LATER
}
namespace Battle {
auto Minion::SetHeader(Engine::Ref<Engine::SceneObject> header) -> void LATER
}
namespace Battle {
auto Minion::MaxHp() const -> int LATER
}
namespace Battle {
auto Minion::DefenseSize() const -> float LATER
}
namespace Battle {
auto Minion::Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) -> void LATER
}
namespace Battle {
auto Minion::SyncPosition(glm::vec3 position) -> void LATER
}
namespace Battle {
auto Minion::GotHit(Engine::Ref<Actor> attacker, float damage, AttackType type) -> void LATER
}
namespace Battle {
auto Minion::SetMaterialType(ActorMaterialType type) -> void LATER
}
namespace Battle {
auto Minion::ShowDeadEffect() -> void LATER
}
namespace Battle {
auto ActorBase::Init(ActorContainer& actorContainer, IStatusController& statusController,
                     const ActorEntry& entry) -> void LATER
}
namespace Battle {
auto ActorBase::GetActorContainer() const -> ActorContainer& LATER
}
namespace Battle {
auto ActorBase::GlideTo(glm::vec3 position, float stepSeconds) -> void LATER
}
namespace Battle {
auto ActorBase::StopGlide() -> void LATER
}
namespace Battle {
auto ActorBase::HangHeader(Engine::SceneObject& header, glm::vec3 offset, float scale) -> void LATER
}
namespace Battle {
auto ActorBase::Glide(glm::vec3 position, float stepSeconds) -> Engine::Routine LATER
}
namespace Battle {
ActorContainer::ActorContainer(Engine::Ref<Engine::SceneObject> actorParent,
                               IStatusController& statusController, ActorMakers makers) {}
}
namespace Battle {
auto ActorContainer::Init(const TeamContext& teamBlack, const TeamContext& teamWhite) -> void LATER
}
namespace Battle {
auto ActorContainer::ResetAllActor(const TeamContext& teamBlack, const TeamContext& teamWhite) -> void LATER
}
namespace Battle {
auto ActorContainer::AddMonsters(const TeamContext& team) -> void LATER
}
namespace Battle {
auto ActorContainer::AddMonster(const MonsterEntry& monster) -> Engine::Ref<Actor> LATER
}
namespace Battle {
auto ActorContainer::AddMinion(int serial, int id, int level, TeamType team, int hp, glm::vec3 position,
                               glm::vec3 direction) -> Engine::Ref<Minion> LATER
}
namespace Battle {
auto ActorContainer::AddTestMonster(const ActorEntry& entry, glm::vec3 position) -> Engine::Ref<Actor> LATER
}
namespace Battle {
auto ActorContainer::CalculatePositionIndex(const MonsterEntry& monster) -> int LATER
}
namespace Battle {
auto ActorContainer::RemoveSummoner(Engine::Ref<Actor> summoner) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveSummoner(int serial) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveMonster(Engine::Ref<Actor> monster) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveMonster(int serial) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveAlive(TeamType team, int serial) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveSummonerAll() -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveMonsterAll(ActorList monsters) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveAliveAll(ActorBaseList actors) -> void LATER
}
namespace Battle {
auto ActorContainer::RemoveAllActors() -> void LATER
}
namespace Battle {
auto ActorContainer::GetActor(int serial) const -> Engine::Ref<ActorBase> LATER
}
namespace Battle {
auto ActorContainer::GetMonster(int serial) const -> Engine::Ref<Actor> LATER
}
namespace Battle {
auto ActorContainer::FindAll(const std::function<bool(ActorBase&)>& predicate) const -> ActorBaseList LATER
}
namespace Battle {
auto ActorContainer::AllMonsters() const -> ActorList LATER
}
namespace Battle {
auto ActorContainer::AllSummoners() const -> ActorList LATER
}
namespace Battle {
auto ActorContainer::GetDeadSummoner() const -> Engine::Ref<Actor> LATER
}
namespace Battle {
auto ActorContainer::DeadActorCount(TeamType team) const -> int LATER
}
namespace Battle {
auto ActorContainer::IsAllEnd() const -> bool LATER
}
namespace Battle {
auto ActorContainer::GetActionDoingActors() const -> ActorList LATER
}
namespace Battle {
auto ActorContainer::IsSyncPositionEnd() const -> bool LATER
}
namespace Battle {
auto ActorContainer::SetCurrentTurnActor(Engine::Ref<Actor> actor) -> void LATER
}
namespace Battle {
auto ActorContainer::SetCurrentTurnActor(TeamType team, int serial, bool selected) -> void LATER
}
namespace Battle {
auto ActorContainer::SetEnableShotableEffectCurrentTeam(bool enable, float delay) -> void LATER
}
namespace Battle {
auto ActorContainer::HideShotableEffectAll() -> void LATER
}
namespace Battle {
auto ActorContainer::ShowAppearEffects() -> float LATER
}
namespace Battle {
auto ActorContainer::BeginNextTurn(TeamType team) -> void LATER
}
namespace Battle {
auto ActorContainer::ChangeComboSize(TeamType team) -> void LATER
}
namespace Battle {
auto ActorContainer::CleanUp(TeamType team) -> void LATER
}
namespace Battle {
auto ActorContainer::TurnEnd(TeamType team) -> void LATER
}
namespace Battle {
auto ActorContainer::ActorRenderQueue() -> void LATER
}
namespace Battle {
auto ActorContainer::Snapping(const Common::Protocol::Battle::SnappingResult& result) -> void LATER
}
namespace Battle {
auto ActorContainer::SideOf(TeamType team) -> Side& LATER
}
namespace Battle {
auto ActorContainer::SideOf(TeamType team) const -> const Side& LATER
}
namespace Battle {
auto ActorContainer::MonstersThenSummoners() const -> ActorList LATER
}
namespace Battle {
auto ActorContainer::AddTeam(const TeamContext& context, TeamType team) -> void LATER
}
namespace Battle {
auto ActorContainer::MakeActor(std::string name, const ActorEntry& entry, glm::vec3 position)
    -> Engine::Ref<Actor> LATER
}
namespace Battle {
auto ActorContainer::OnShowShotableEffectCurrentTeam(bool enable, float delay) -> Engine::Routine LATER
}
namespace Battle {
auto SummonerFaintcontroller::SetFaintTurn(int remainTurn) -> void LATER
}
namespace Battle {
auto SummonerFaintcontroller::TurnStart(Common::Types::TeamType currentTeam) -> void LATER
}
namespace Battle {
auto SummonerFaintcontroller::Faint(bool turnsChanged) -> void LATER
}
namespace Battle {
auto SummonerFaintcontroller::Protect() -> void LATER
}
namespace Battle {
auto ActionController::FixedUpdate(int frameCount) -> void LATER
}
namespace Battle {
auto ActionController::TurnStart(bool isActiveTeam, bool isActiveTurn) -> void LATER
}
namespace Battle {
auto ActionController::Adopt(std::unique_ptr<IMonsterAction> action) -> void LATER
}
namespace Battle {
auto ActionController::Step(int frameCount) -> void LATER
}
namespace Battle {
auto ComboActionController::ComboActionCurvedParent() -> Engine::Ref<Engine::SceneObject> LATER
}
namespace Battle {
auto ComboActionController::DestroyCurvedMissileAll() -> void LATER
}
namespace Battle {
auto ComboActionController::Init() -> void LATER
}
namespace Battle {
auto ComboActionController::Reserve(Engine::Ref<Actor> activator, int startFrame,
                                    const Common::Protocol::Battle::ShotResult& shot) -> void LATER
}
namespace Battle {
auto ComboActionController::LockOnTarget(Engine::Ref<ActorBase> target) -> void LATER
}
namespace Battle {
auto ComboActionController::GetComboActionType() const -> std::string LATER
}
namespace Battle {
auto ComboActionController::Activate() -> void LATER
}
namespace Battle {
auto SlingActionController::Init() -> void LATER
}
namespace Battle {
auto SlingActionController::Reserve(Engine::Ref<ActorBase> target, int startFrame,
                                    const Common::Protocol::Battle::ShotResult& shot) -> void LATER
}
namespace Battle {
auto SlingActionController::Arrived() -> void LATER
}
namespace Battle {
auto SlingActionController::Activate() -> void LATER
}
namespace Battle {
auto AutoActionController::Init() -> void LATER
}
namespace Battle {
auto AutoActionController::Reserve(const Common::Protocol::Battle::AutoAction& script) -> void LATER
}
namespace Battle {
auto AutoActionController::GetAutoActionType() const -> std::string LATER
}
namespace Battle {
auto AutoActionController::Activate() -> void LATER
}
namespace Battle {
auto BuffController::AddBuff(const std::string& buffId, int level, int stackCount, bool isReset) -> void LATER
}
namespace Battle {
auto BuffController::RemoveBuff(const std::string& buffId, int level) -> void LATER
}
namespace Battle {
auto BuffController::CleanUp(Common::Types::TeamType endingTeam) -> void LATER
}
namespace Battle {
auto BuffController::NormalHit(Engine::Ref<ActorBase> target) -> void LATER
}
namespace Battle {
auto BuffController::IsStrongComboAction() const -> bool LATER
}
namespace Battle {
auto BuffController::IsStrongSlingAction() const -> bool LATER
}
namespace Battle {
auto BuffController::IsStrongNormalHit() const -> bool LATER
}
namespace Battle {
auto BuffController::Renew(const std::string& buffId, int aliveTurn, int stacks) -> void LATER
}
namespace Battle {
auto BuffController::ShowEffect(const Buff& added, int stacks) -> int LATER
}
namespace Battle {
auto BuffController::HasBonus(std::initializer_list<Common::Types::StatusType> types) const -> bool LATER
}
namespace Battle {
auto SkillController::ActiveSkill(SkillRef skill) -> void LATER
}
namespace Battle {
auto SkillController::GetActiveSkill(int skillId) const -> SkillRef LATER
}
namespace Battle {
auto SkillController::GetStackCount(int skillId) const -> int LATER
}
namespace Battle {
auto SkillController::IsDoing() const -> bool LATER
}
namespace Battle {
auto SkillController::FixedUpdate(int frameCount) -> void LATER
}
namespace Battle {
auto SkillController::Hit(Engine::Ref<ActorBase> defender) -> void LATER
}
namespace Battle {
auto SkillController::Arrived() -> void LATER
}
namespace Battle {
auto SkillController::TurnStart(Common::Types::TeamType team) -> void LATER
}
namespace Battle {
auto SkillController::CleanUp(Common::Types::TeamType team) -> void LATER
}
namespace Battle {
auto SkillController::TurnEnd(Common::Types::TeamType team) -> void LATER
}
namespace Battle {
auto SkillController::OnSkillEnd(SkillRef skill) -> void LATER
}
namespace Battle::DontDragMonsterController {
auto Active() -> bool LATER
}
namespace Battle::DontDragMonsterController {
auto RemainAlarmTurn() -> int LATER
}
namespace Battle::DontDragMonsterController {
auto OnMonsterPressed(const Actor& monster) -> void LATER
}
namespace Battle::DontDragMonsterController {
auto OnMonsterNotPressed() -> void LATER
}
namespace Battle::DontDragMonsterController {
auto OnChangeTurn(Common::Types::TeamType team, Engine::Ref<Actor> currentTurnActor) -> void LATER
}
namespace Battle {
MonsterAliveGainMpController::MonsterAliveGainMpController(ActorContainer& actorContainer) {}
}
namespace Battle {
MonsterAliveGainMpController::~MonsterAliveGainMpController() {}
}
namespace Battle {
auto MonsterAliveGainMpController::Update(float seconds) -> void LATER
}
namespace Battle {
auto MonsterAliveGainMpController::ProcessAliveGainMp(Common::Types::TeamType turnTeam, int gainMp)
    -> Engine::Routine LATER
}
namespace Battle {
auto MonsterAliveGainMpController::MissileAt(size_t index) -> Missile& LATER
}
namespace Battle {
auto MoveController::Init() -> void LATER
}
namespace Battle {
auto MoveController::Go(const Common::Protocol::Battle::ShotResult& shotResult) -> void LATER
}
namespace Battle {
auto MoveController::Reserve(std::vector<PositionInfo> positionInfos) -> void LATER
}
namespace Battle {
auto MoveController::SetExtendInfo(std::vector<MoveExtendInfo> extendInfos) -> void LATER
}
namespace Battle {
auto MoveController::FixedUpdate(float seconds, int frame) -> void LATER
}
namespace Battle {
auto MoveController::CleanUp() -> void LATER
}
namespace Battle {
auto MoveController::SetTowardDir(glm::vec3 direction) -> void LATER
}
namespace Battle {
auto MoveController::SetMoveId(int moveId) -> void LATER
}
namespace Battle {
auto MoveController::Begin(std::vector<PositionInfo> positionInfos, Common::Types::MoveActiveType type)
    -> void LATER
}
namespace Battle {
auto MoveController::TakeExtendInfo(int frame) -> void LATER
}
namespace Battle {
auto MoveController::TakeWaypoint() -> void LATER
}
namespace Battle {
auto MoveController::ReachWaypoint(int frame) -> void LATER
}
namespace Battle {
auto MoveController::Fly(glm::vec3 position, int frame) -> void LATER
}
namespace Battle {
auto MoveController::Slide(glm::vec3 position, float freezeSpeed) -> void LATER
}
namespace Battle {
auto MoveController::IsSelfPropelled() const -> bool LATER
}
namespace Battle {
auto MoveController::TurnToFacing() -> void LATER
}
namespace Battle {
auto MoveController::AttachTrail() -> void LATER
}
namespace Battle {
auto MoveController::PlayShotAnimation() -> void LATER
}
namespace Battle {
auto MoveController::ShowPassing(glm::vec3 from, glm::vec3 to) -> void LATER
}
namespace Battle {
auto MoveController::ShowWallHits(glm::vec3 incoming) -> void LATER
}
namespace Battle {
auto MoveController::ShowOwnSummonerHit(glm::vec3 incoming) -> void LATER
}
namespace Battle {
auto NormalHitController::GoHit(const Common::Protocol::Battle::ShotResult& shotResult) -> void LATER
}
namespace Battle {
auto NormalHitController::FixedUpdate(int frame) -> void LATER
}
namespace Battle {
auto NormalHitController::Land(const NormalHitInfo& hit) -> void LATER
}
namespace Battle {
HpController::HpController(Engine::Ref<Actor> actor) {}
}
namespace Battle {
auto HpController::Init(int hp, int shield) -> void LATER
}
namespace Battle {
auto HpController::ChangeHp(int delta, Common::Types::ChangeHpReason reason) -> void LATER
}
namespace Battle {
auto HpController::Sync(int hp, int shield) -> void LATER
}
namespace Battle {
auto HpController::Revive(float rate, bool send) -> void LATER
}
namespace Battle {
auto HpController::ProcessDead() -> void LATER
}
namespace Battle {
auto HpController::ShowShield() -> void LATER
}
namespace Battle {
auto HpController::Post(int deltaHp, int deltaShield, Common::Types::ChangeHpReason reason) const
    -> void LATER
}
namespace Battle {
auto HpController::PostActorHp(int deltaHp, int deltaShield) const -> void LATER
}
namespace Battle {
auto HpRatio(int hp, int maxHp) -> float LATER
}
namespace Battle {
auto PressController::OnPressed(glm::vec3 position) -> void LATER
}
namespace Battle {
auto PressController::OnReleased() -> void LATER
}
namespace Battle {
MonsterLifeCycleController::MonsterLifeCycleController(ActorContainer& actorContainer,
                                                       IStatusController& statusController) {}
}
namespace Battle {
MonsterLifeCycleController::~MonsterLifeCycleController() {}
}
namespace Battle {
auto MonsterLifeCycleController::Update(float seconds) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::ProcessDeadMonsterRoutine(TeamType team) -> Engine::Routine LATER
}
namespace Battle {
auto MonsterLifeCycleController::AfterSyncAlive() -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::RevivePellixedMonsters(TeamType turnTeam,
                                                        std::vector<int> serialsNotToRevive)
    -> Engine::Routine LATER
}
namespace Battle {
auto MonsterLifeCycleController::PickPellixedMonsters(TeamType turnTeam) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::OnActorAdded(Engine::Ref<Actor> actor) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::OnActorRemoved(Engine::Ref<Actor> actor) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::OnHpChanged(Engine::Ref<ActorBase> monster, int previousHp, int delta,
                                             Common::Types::ChangeHpReason reason) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::OnDead(Engine::Ref<ActorBase> monster) -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::OnMissileArrived(Engine::Ref<Engine::SceneObject> target, float damage)
    -> void LATER
}
namespace Battle {
auto MonsterLifeCycleController::HasMissileInFlight(TeamType team) const -> bool LATER
}
namespace Battle {
auto MonsterLifeCycleController::TakeReviving(TeamType team, const std::vector<int>& serialsNotToRevive)
    -> std::vector<Engine::Ref<Actor>> LATER
}
namespace Battle {
auto MonsterSizeController::AttackSize() const -> float LATER
}
namespace Battle {
auto MonsterSizeController::DefenseSize() const -> float LATER
}
namespace Battle {
auto MonsterSizeController::ComboSize() const -> float LATER
}
namespace Battle {
auto MonsterSizeController::SetMode(MonsterMode mode) -> void LATER
}
namespace Battle {
auto MonsterSizeController::AddProcedure(float multiplier) -> int LATER
}
namespace Battle {
auto MonsterSizeController::RemoveProcedure(int serial) -> void LATER
}
namespace Battle {
auto MonsterSizeController::ClearProcedures() -> void LATER
}
namespace Battle {
auto MonsterSizeController::Invalidate() -> void LATER
}
namespace Battle {
ReviveController::ReviveController(Engine::Ref<Actor> ownerSummoner) {}
}
namespace Battle {
auto ReviveController::ReviveSummonerAnimation(std::vector<Engine::Ref<Actor>> monsters)
    -> Engine::Routine LATER
}
namespace Battle {
auto ReviveController::BallOf(Engine::Ref<Actor> monster) const -> Engine::Ref<Engine::WorldGraphic> LATER
}
namespace Battle {
auto ReviveController::ShowBalls(const std::vector<Engine::Ref<Actor>>& monsters, bool shown) -> void LATER
}
namespace Battle {
auto MoveFreezeController::FreezeSpeed(int frame) const -> float LATER
}
namespace Battle {
auto DirectingMoveController::MoveSequence(const std::vector<DirectingMoveState>& states,
                                           Engine::Action<> onBegin, Engine::Action<> onEnd) -> void LATER
}
namespace Battle {
auto DirectingMoveController::FixedUpdate(int frame) -> void LATER
}
namespace Battle {
auto DirectingMoveController::ForceStop() -> void LATER
}
namespace Battle {
auto DirectingMoveController::MoveProcess(DirectingMoveState state) -> Engine::Routine LATER
}
namespace Battle {
auto DirectingMoveController::Destination(const DirectingMoveState& state) const -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto Init(Engine::Ref<NeutralEntity> neutralEntity, Engine::Ref<ActorContainer> actorContainer,
          Engine::Ref<SkillActivator> skillActivator) -> void LATER
}
namespace Battle::ArenaHelper {
auto Release() -> void LATER
}
namespace Battle::ArenaHelper {
auto GetWallObject(Wall side) -> Engine::Ref<Engine::SceneObject> LATER
}
namespace Battle::ArenaHelper {
auto IsChildOf(Common::Types::TeamType team, const Engine::SceneObject& object) -> bool LATER
}
namespace Battle::ArenaHelper {
auto GetShotDirection(Engine::Ref<Actor> owner, const DirectionSelector& selector, int monsterBoundCount,
                      int wallBoundCount, int maxBoundCount, float attackSize) -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto GetBestShotDirection(const Actor& owner, const std::vector<ShotCandidate>& candidates) -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto GetTouchableGuideLinePoints(const Actor& owner, const ActorBase& target, int angleCheckCount,
                                 int maxMonsterHitCount, int maxWallHitCount, int totalHitCount)
    -> std::vector<glm::vec3> LATER
}
namespace Battle::ArenaHelper {
auto GetOrderByShotDraggablePosition() -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto GetShotDraggableActorPosition() -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto GetShotDraggableRandomPosition() -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto CanDraggable(std::span<const Engine::Bounds> taken, glm::vec3 point) -> bool LATER
}
namespace Battle::ArenaHelper {
auto GetOrthogonalNormal(glm::vec3 normal, glm::vec3 toward) -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto GetCentroid(glm::vec3 origin, glm::vec3 direction, float distance, float radius) -> glm::vec3 LATER
}
namespace Battle::ArenaHelper {
auto SetSortedIndex(std::span<const Engine::Physics::Hit> hits, std::span<int> sortedIndices, int count)
    -> void LATER
}
namespace Battle::ArenaHelper {
auto CanUseAnySkill() -> bool LATER
}
namespace Battle::ArenaHelper {
auto CanUseSkill(int skillId) -> bool LATER
}
namespace Battle::ArenaHelper {
auto GetSkillId(int index) -> int LATER
}
namespace Battle::ArenaHelper {
auto GetHigestCost(std::span<const int> skillIds) -> int LATER
}
namespace Battle::ArenaHelper {
auto GetHighestCostSkills(std::span<const int> skillIds) -> std::vector<int> LATER
}
