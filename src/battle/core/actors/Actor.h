#pragma once

#include "battle/core/actors/ActorBase.h"
#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/core/looks/ScaleController.h"
#include "engine/routine/Routine.h"
#include "presentation/effects/StoppableEffect.h"
#include "protocol/battle/Forward.h"
#include "staticdata/tables/VAHeader.h"

namespace Common::StaticData {
struct ShakeInfo;
namespace Actor {
struct EffectInfo;
}
namespace Action {
struct ActionRotateInfo;
struct OffsetInfo;
}
}
namespace Engine {
class ShadowProjector;
}
namespace Presentation {
class EffectController;
class ShakeHolder;
}
namespace Skill {
class SkillImpl;
}

namespace Battle {

class ActionController;
class AnimationController;
class AutoActionController;
class BuffController;
class ComboActionController;
class DirectingMoveController;
class HpController;
class IActorHeader;
class IInputController;
class ISummonerAction;
class ModelController;
class MonsterSizeController;
class MoveController;
class NormalHitController;
class PressController;
class ReviveController;
class RotationController;
class SkillController;
class SlingActionController;
class SummonerFaintcontroller;

// A monster, which is flung, or a summoner, whose hit points decide the match. ActorContainer makes them.
// Each concern has a controller; one that this kind of actor lacks reads as none, and what would go to it
// does nothing.
class Actor final : public ActorBase {
public:
    using BaseInfo = ActorBaseInfo;
    using ObjectRef = Engine::Ref<Engine::SceneObject>;
    using VAPathInfo = Common::StaticData::VAPathInfo;
    using OffsetInfo = Common::StaticData::Action::OffsetInfo;
    using ShotResult = Common::Protocol::Battle::ShotResult;

    Actor();
    ~Actor() override;

    Engine::Signal<Engine::Ref<Actor>> OnArrived;
    Engine::Signal<Engine::Ref<Actor>, Engine::Ref<ActorBase>, int> OnSkillHit; // this, defender, skill id
    Engine::Signal<Engine::Ref<Actor>, float> OnRevive; // with its share of hit points

    int MaxGuideLineBoundCount = 0;
    VAPathInfo OverrideDefenderHitEffect; // unless empty, every hit that it takes shows this

    // What it is: Actor.cpp
    void Init(ActorContainer& actorContainer, IStatusController& statusController,
              const ActorEntry& entry) override;
    void Clear(); // before it is destroyed
    std::string ToString() const;
    Engine::Ref<Actor> AsActor() override { return this; }

    const std::shared_ptr<BaseInfo>& Info() const { return _info; }
    const Common::StaticData::Actor::ActorInfo& ActorInfo() const { return *_info->ActorInfo; }
    const Common::StaticData::Actor::EffectInfo& Effects() const;
    int Level() const override { return _info->Level; }
    int Hp() const override;
    int MaxHp() const override { return _info->MaxHp(); }
    int Shield() const;
    bool IsSummoner() const override;
    int SummonerFaintTurn() const;
    float DefenseSize() const override;
    float AttackSize() const;
    float ComboSize() const;
    int GuideLineMonsterBoundCount() const;
    int PositionIndex() const { return _positionIndex; }
    glm::vec3 FirstPosition() const { return _firstPosition; }

    bool IsActiveTeam() const { return _isActiveTeam; } // its side is on turn
    bool IsActiveTurn() const { return _isActiveTurn; } // it is the one to shoot
    bool IsShotable() const { return _isShotable; }     // it may be chosen to
    void SetShotable(bool shotable) { _isShotable = shotable; }
    bool CanComboAction() const;
    bool CanSlingAction() const;
    bool IsStrongComboAction() const;
    bool IsStrongSlingAction() const;
    bool IsStrongAutoAction() const;
    bool IsStrongNormalHit() const;
    bool IsMoving() const;
    bool IsAllActionEnd() const;

    ObjectRef CurrentModel() const;
    Engine::Ref<AnimationController> Animation() const;
    Engine::Ref<Battle::ModelController> ModelController() const;
    Engine::Ref<Battle::HpController> HpController() const;
    Engine::Ref<Battle::DirectingMoveController> DirectingMoveController() const;
    // Of monsters.
    Engine::Ref<Battle::MoveController> MoveController() const;
    Engine::Ref<Battle::ComboActionController> ComboActionController() const;
    Engine::Ref<Battle::SlingActionController> SlingActionController() const;
    Engine::Ref<Battle::AutoActionController> AutoActionController() const;
    Engine::Ref<Battle::MonsterSizeController> MonsterSizeController() const;
    Engine::Ref<IInputController> InputController() const;
    // Of summoners.
    Engine::Ref<SummonerFaintcontroller> SummonerFaintController() const;
    Engine::Ref<Battle::ReviveController> ReviveController() const;

    // Turns, life and death, and what skills do to it: ActorLife.cpp
    void Appear(float delay);
    void BeginNextTurn(TeamType currentTeam);
    void CleanUp(TeamType currentTurn);
    void TurnEnd(TeamType currentTurn);
    void StageEnd(bool isWon);
    void PlayWinCeremony();

    void ProcessDamage(int damage, ChangeHpReason reason);
    void RecoverHp(int delta);
    void SetShieldAmount(int shield);
    void Suicide();
    void ProcessDead(); // for the HpController, which sees to it that a death is run once
    void Revive(float hpRate);
    void SetFullHpFromTest();
    void SettingFirstPositionFromTest() { SetPosition(_firstPosition); }

    void AddBuff(const std::string& buffId, int level, int stackCount = 1, bool isReset = false);
    void SetStrongMode(bool active);
    void ActiveSkill(Engine::Ref<::Skill::SkillImpl> skill);
    int GetSkillStackCount(int skillId) const;
    void SealComboAction(int turnCount);
    void SealSkill(int turnCount, const VAPathInfo& effectPath);
    void ChangeMove(const std::string& moveId);
    void SetComboActionLockOnTarget(Engine::Ref<ActorBase> target);
    bool CanLockOnComboAction() const;
    std::string GetComboActionType() const; // "HomingMissile"; empty without an action

    // Its part in a shot: ActorShot.cpp
    void OnFixedUpdate(float fixedDeltaTime, int frameCount);
    void Go(const ShotResult& shotResult);
    void Arrived();
    void ShakeCameraWhenArrived(bool isEnemyHitted);
    // Without an effect it shows that of the attack type.
    void Hit(Engine::Ref<ActorBase> defender, float damage, AttackType attackType,
             const VAPathInfo& hitEffectPath = {}, int skillId = 0);
    void GotHit(Engine::Ref<Actor> attacker, float damage, AttackType type) override;
    void Freeze(const FreezeInfo& freezeInfo, Engine::Ref<Actor> attacker) override;
    void Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) override;
    void SyncPosition(glm::vec3 position) override;
    Engine::Routine
    DoSummonerAction(std::vector<Common::Protocol::Battle::ShotResult_SummonerActionResultInfo> results);

    // Where it faces: ActorTurning.cpp. A timed turn locks the direction, and other turns are dropped
    // meanwhile.
    glm::vec3 TowardDir() const;
    void SetTowardDir(glm::vec3 direction);
    bool LockDirection() const;
    void SetLockDirection(bool locked);
    glm::quat DefaultRotation() const;
    void Rotate(const glm::quat& rotation);
    void RotateInSeconds(const glm::quat& endRotation, float time);
    void RotateByCurve(const glm::quat& endRotation, const Engine::Curve& curve, float rotateTime);
    void RotateToTarget(ObjectRef target, float time);
    void RotateByInfo(const Common::StaticData::Action::ActionRotateInfo& rotateInfo, ObjectRef target);
    void RotateForward(float time) { RotateInSeconds(DefaultRotation(), time); }
    glm::vec3 GetOffset(const OffsetInfo& offsetInfo) const;
    static glm::vec3 GetOffset(const OffsetInfo& offsetInfo, glm::vec3 dir);

    // Being aimed: ActorAiming.cpp
    void Press(glm::vec3 pos);
    void Drag(glm::vec3 pos);
    bool IsShotRelease(glm::vec3 pos, glm::vec3& direction, float& speedRate, glm::vec3& position);
    bool Release(bool isShot);
    bool IsAimed() const { return _isAimed; } // from the press to the release
    // No shot comes of this aim: the monster and what surrounds it look as before the press. The shooter of
    // the turn may be aimed anew.
    void CallAimOff();
    void ShowArrow();
    void HideArrow(); // also calls the aim off
    void SetShotDraggablePosition(glm::vec3 position);
    void SyncOthersArrow(Common::Types::SyncArrowState state, glm::vec3 worldPosition); // the opponent's aim

    // How it looks: ActorLooks.cpp
    void ChangeMode(bool isActiveTeam, bool isActiveTurn, bool isForcePlayAnimation);
    void ChangeModel(bool isActiveTeam, bool isActiveTurn);
    void ChangeModelBySkill(const std::string& modelPath);
    // At once with an empty curve.
    void ChangeModelSize(const Engine::Curve& curve, float scale, bool isReverse, ScaleType type);
    void HideModel();
    void ShowModel();
    void ShowShotableEffect(bool enable);
    void AttachEnemyNextTurnEffect();
    void HideTurnMarks();
    void SetMaterialType(ActorMaterialType type) override;
    void SetRenderQueue(int order);
    static void SetLayerRecursively(ObjectRef object, int selectLayer, int changeLayer);
    // None without a model.
    std::shared_ptr<Presentation::ShakeHolder> Shake(const std::string& shakeId);
    std::shared_ptr<Presentation::ShakeHolder> Shake(const Common::StaticData::ShakeInfo& shakeInfo);

    void SetHeader(ObjectRef header); // of a monster
    Engine::Ref<IActorHeader> MonsterHeader() const { return _monsterHeader; }
    void SetSummonerDamageUI(ObjectRef damageUI);
    ObjectRef SummonerDamageUI() const { return _summonerDamageUI; }
    void OnSetPreviewHp(int delta, bool displaySummoner, bool displayMonster) override;
    void OnActivePreview(bool active) override;
    Engine::Ref<Presentation::EffectController> DeadPreviewEffect() const;

    // Its animations: ActorAnimations.cpp. An action's begins after the start time of its record.
    void PlayComboActionAnimation();
    void PlaySlingActionAnimation();
    void PlayAutoActionAnimation();
    void PlaySummonerActionAnimation();
    void StopComboActionAnimation(bool hasExitTime);
    void StopSlingActionAnimation(bool hasExitTime);
    void StopAutoActionAnimation(bool hasExitTime);
    void SetAnimationSpeed(float speed);
    void SetMoveSpeedRate(float rate);
    void ShowEmotion(const std::string& stateId);
    void CancelEmotion();

private:
    DESCRIBED_FIELDS(Actor)

    // Holds something back for some turns, and shows it.
    struct Seal {
        int TurnCount = 0;
        Presentation::StoppableEffect EffectSerial;

        void Set(Actor& owner, int turnCount, const VAPathInfo& effect);
        void CountDown();
    };

    void MakeSharedControllers(const ActorEntry& entry);
    void MakeSummonerControllers();
    void MakeMonsterControllers();
    std::array<ActionController*, 3> ActionControllers() const; // a summoner's are null
    void CreateDeadPreviewEffect();
    void SetModelVisible(bool visible);
    void OnModelChanged(ObjectRef model);
    void FollowModelWithShadow();
    Engine::Routine AppearAfter(float delay);

    void ReserveActions(const ShotResult& shotResult);
    const VAPathInfo* HitEffectOn(ActorBase& defender, AttackType attackType, const VAPathInfo& given) const;
    void SyncDirection(glm::vec3 towardDir);
    void PlayHitScale();
    void SetFreezeSpeeds(float speed, float scaleSpeed, bool effectsToo);
    Engine::Routine Unfreeze(float duration);
    void LockDirectionFor(const glm::quat& endRotation, float time);
    Engine::Routine UnlockDirection(float time);
    Engine::Routine GlideArrow(glm::vec3 start, glm::vec3 end);
    using AnimationStart = void (AnimationController::*)();
    void PlayLater(bool& isWaiting, float startTime, AnimationStart play);
    Engine::Routine DelayAnimation(bool& isWaiting, float startTime, AnimationStart play);
    Engine::Routine DelaySummonerActionAnimation();

    std::shared_ptr<BaseInfo> _info;
    int _positionIndex = 0;
    glm::vec3 _firstPosition{0};
    bool _isActiveTeam = false;
    bool _isActiveTurn = false;
    bool _isShotable = false;
    bool _isAimed = false;
    Seal _comboSeal;
    Seal _skillSeal;

    std::unique_ptr<Battle::HpController> _hpCont;
    std::unique_ptr<ScaleController> _scaleCont;
    std::unique_ptr<RotationController> _rotationCont;
    std::unique_ptr<BuffController> _buffCont;
    std::unique_ptr<PressController> _pressCont;
    std::unique_ptr<Battle::DirectingMoveController> _directingMoveCont;
    std::unique_ptr<Battle::ModelController> _modelCont;
    std::unique_ptr<SkillController> _skillCont;
    std::unique_ptr<SummonerFaintcontroller> _summonerFaintCont;
    std::unique_ptr<Battle::ReviveController> _reviveCont;
    std::unique_ptr<ISummonerAction> _summonerAction;
    std::unique_ptr<Battle::MoveController> _moveCont;
    std::unique_ptr<NormalHitController> _normalHitCont;
    std::unique_ptr<IInputController> _inputController;
    std::unique_ptr<Battle::ComboActionController> _comboActionCont;
    std::unique_ptr<Battle::SlingActionController> _slingActionCont;
    std::unique_ptr<Battle::AutoActionController> _autoActionCont;
    std::unique_ptr<Battle::MonsterSizeController> _monsterSizeCont;
    // What Clear has dropped: one of them may be in the middle of the call that led to the removal.
    std::vector<std::unique_ptr<Engine::Object>> _dropped;

    ObjectRef _model; // of one that a scene has authored, outside any battle
    Engine::Ref<Engine::ShadowProjector> _shadowProjector;
    Engine::Ref<IActorHeader> _monsterHeader;
    ObjectRef _summonerDamageUI;
    Presentation::StoppableEffect _deadPreviewEffectSerial;
    Presentation::StoppableEffect _idleEffectSerial;
    Presentation::StoppableEffect _shotReadyEffectSerial;
    Presentation::StoppableEffect _attackTurnIdleEffectSerial;
    Presentation::StoppableEffect _enemyNextTurnEffectSerial;
    Presentation::StoppableEffect _barrierEffectSerial;

    Engine::RoutineHandle _freeze;
    Engine::RoutineHandle _syncArrowRoutine;
    glm::vec3 _lastArrowSyncPosition{0};
    bool _isComboActionAnimationWaiting = false;
    bool _isSlingActionAnimationWaiting = false;
    bool _isAutoActionAnimationWaiting = false;
};

}
