/*
 * Plays a shot from its computed ShotResult and brings the actors to the state they must have
 * afterwards. Go starts the movement and reserves hits and actions by frame number, and
 * OnFixedUpdate then drives the parts that carry them out. Hit works on the attacker's side: it
 * chooses effect, shake and freeze, and passes the damage to the defender's GotHit. Sync finally
 * sets position, direction and hit points to given values, and makes up for a death or revival
 * that the played shot did not show.
 */
#include "battle/core/actors/ActorParts.h"
#include "battle/core/actors/HitFreeze.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/world/ShadowProjector.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "protocol/battle/AutoAction.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Battle {

using namespace Engine;
using Common::StaticData::Action::MonsterActionInfo;
using Common::Types::AttackType;
using Foundation::CoroutineManager;
using Presentation::EffectManager;

namespace {

bool Has(AttackType type, AttackType bit) {
    // A type can carry several bits, for example Normal together with Counter, so a plain
    // comparison would miss it.
    return (static_cast<int>(type) & static_cast<int>(bit)) != 0;
}

// What gives a hit its weight.
struct Impact {
    std::string ShakeId; // of the defender
    // Null means that the hit does not freeze anybody.
    Actor::FreezeInfo Freeze;
    bool IsOfSkill = false;
};

Impact ImpactOf(const MonsterActionInfo* action) {
    // A missing record gives an empty impact, not none, so Hit still goes through its shake and
    // freeze steps.
    return action != nullptr ? Impact{action->ClientInfo().HitActorShakeId, action->FreezeInfo} : Impact{};
}

// None for a hit that only costs hit points.
std::optional<Impact> ImpactOf(const Actor& attacker, AttackType type, int skillId) {
    const ActorBaseInfo& info = *attacker.Info();
    // The first matching bit decides, so a hit that is both Normal and Skill gets the weight of a
    // normal one.
    if (Has(type, AttackType::Normal))
        return Impact{info.ActorInfo->HitShakeId, attacker.IsStrongNormalHit()
                                                      ? info.ActorInfo->StrongFreezeInfo
                                                      : info.ActorInfo->FreezeInfo};
    if (Has(type, AttackType::ComboAction))
        return ImpactOf(info.ComboActionInfo.get());
    if (Has(type, AttackType::SlingAction))
        return ImpactOf(info.SlingActionInfo.get());
    if (Has(type, AttackType::AutoAction))
        return ImpactOf(info.AutoActionInfo.get());
    if (Has(type, AttackType::SummonerAction)) {
        // Handled apart from the monster actions because this record keeps its freeze inside
        // ClientInfo.
        if (!info.SummonerActionInfo)
            return Impact{};
        const auto& strike = info.SummonerActionInfo->ClientInfo();
        return Impact{strike.HitActorShakeId, strike.FreezeInfo};
    }
    if (Has(type, AttackType::Skill)) {
        const auto skill = Tables().SkillInfos()[skillId];
        // An unknown skill still counts as one, so that Hit raises OnSkillHit for it.
        return skill ? Impact{skill->HitActorShakeId, skill->FreezeInfo, true} : Impact{.IsOfSkill = true};
    }
    return std::nullopt;
}

const Actor::VAPathInfo* HitEffectOfAction(const MonsterActionInfo* action, bool isStrong) {
    if (action == nullptr)
        return nullptr;
    const auto& looks = action->ClientInfo();
    // Points into the record, not at a copy, so it is good only while the record lives.
    return &(isStrong ? looks.StrongHitEffectPath : looks.HitEffectPath).GetValue();
}

}

void Actor::OnFixedUpdate(float fixedDeltaTime, int frameCount) {
    // The other actors must not miss a frame because of this one: hits land on exactly theirs.
    try {
        // An exception in one step skips the later steps of this actor for this frame, the shadow
        // included. Only movement needs the time; the other parts go by the frame number.
        if (_normalHitCont)
            _normalHitCont->FixedUpdate(frameCount);
        if (_moveCont)
            _moveCont->FixedUpdate(fixedDeltaTime, frameCount);
        for (ActionController* controller : ActionControllers())
            if (controller != nullptr)
                controller->FixedUpdate(frameCount);
        if (_directingMoveCont)
            _directingMoveCont->FixedUpdate(frameCount);
        if (_skillCont)
            _skillCont->FixedUpdate(frameCount);
        // Comes last so that the shadow gets the place the model has reached in this frame.
        FollowModelWithShadow();
    } catch (const std::exception& error) {
        Debug::LogException(error);
    }
}

void Actor::FollowModelWithShadow() {
    if (!_modelCont || !CurrentModel() || !_shadowProjector)
        return;
    SceneObject& shadow = _shadowProjector->Owner();
    // Visibility is copied before the place is compared, so a model hidden while standing still
    // takes its shadow with it.
    shadow.SetShown(CurrentModel()->IsShownInScene());
    if (const glm::vec3 place = _modelCont->ShadowPosition();
        !IsNear(place, shadow.Transform.WorldPosition()))
        shadow.Transform.SetWorldPosition(place);
}

void Actor::Go(const ShotResult& shotResult) {
    if (!_moveCont) {
        Debug::LogException(InvalidOperationError(fmt::format("moveCont is null Id : {}", Id())));
        return;
    }
    _shotReadyEffectSerial.Stop();
    ActorEffects::Attach(*this, Effects().ShotEffectPath);
    if (_inputController)
        _inputController->Shot();
    StopGlide(); // in a recovery the shot follows the snapping at once, which would drag the monster back
    _moveCont->Go(shotResult);
    _normalHitCont->GoHit(shotResult);
    ReserveActions(shotResult);
}

void Actor::ReserveActions(const ShotResult& shotResult) {
    // The three lists differ in who acts. A combo action is reserved on the touched monster, with
    // this actor as the one that touched it; a sling action on this actor's own controller, with
    // the other as target; an auto action on the monster its script names as owner. A serial
    // without a monster is logged and the remaining entries are still reserved.
    const ActorContainer& actors = GetActorContainer();
    for (const auto& start : shotResult.combo_action_activates()) {
        if (const auto touched = actors.GetMonster(start.target_serial()))
            touched->ComboActionController()->Reserve(this, start.frame_count(), shotResult);
        else
            Debug::LogErrorFormat("Combo action of no monster, Serial : {}", start.target_serial());
    }
    for (const auto& start : shotResult.sling_action_activates())
        _slingActionCont->Reserve(actors.GetActor(start.target_serial()), start.frame_count(), shotResult);
    for (const auto& values : shotResult.auto_action_results()) {
        const auto script = Common::Protocol::Battle::ReadAutoAction(values);
        // A script that cannot be read is passed over without a log entry.
        if (!script)
            continue;
        if (const auto owner = actors.GetMonster(script->OwnerSerial))
            owner->AutoActionController()->Reserve(*script);
        else
            Debug::LogErrorFormat("Auto action of no monster, Serial : {}", script->OwnerSerial);
    }
}

void Actor::Arrived() {
    // The parts hear of the arrival before the listeners do.
    if (_skillCont)
        _skillCont->Arrived();
    if (_slingActionCont)
        _slingActionCont->Arrived();
    OnArrived(this);
}

void Actor::ShakeCameraWhenArrived(bool isEnemyHitted) {
    // Only a parabolic move lands with a shake; the stronger or weaker choice depends on whether
    // an enemy was hit.
    if (_moveCont && _moveCont->IsParabolic())
        ActorEffects::ShakeCamera(isEnemyHitted ? ActorInfo().HitArriveCameraShakeId
                                                : ActorInfo().NoHitArriveCameraShakeId);
}

void Actor::Hit(Ref<ActorBase> defender, float damage, AttackType attackType, const VAPathInfo& hitEffectPath,
                int skillId) {
    if (!defender)
        return;
    // Counter is an addition to the kind of hit, so it is announced separately and the rest goes
    // on as usual.
    if (Has(attackType, AttackType::Counter)) {
        Events::OnSpecialAttackParam special;
        special.Serial = defender->Serial();
        special.Type = attackType;
        Events::Send(Events::EventAttributeType::OnSpecialAttack, &special);
    }
    if (const VAPathInfo* effect = HitEffectOn(*defender, attackType, hitEffectPath))
        EffectManager::Instance()->Attach(&defender->Owner(), *effect);

    // Shake and freeze come before the damage, while the defender is still sure to be there. A hit
    // without an impact skips them and still does its damage.
    if (const auto impact = ImpactOf(*this, attackType, skillId)) {
        defender->ShakeCont()->StartShake(impact->ShakeId);
        if (impact->IsOfSkill)
            OnSkillHit(this, defender, skillId);
        FreezeSidesOf(impact->Freeze, *this, defender);
    }
    if (defender) // a listener may have removed it
        defender->GotHit(this, damage, attackType);
    // Tested once more because GotHit runs listeners too. Only a normal hit is reported to the
    // attacker's skills.
    if (Has(attackType, AttackType::Normal) && _skillCont && defender)
        _skillCont->Hit(defender);
}

const Actor::VAPathInfo* Actor::HitEffectOn(ActorBase& defender, AttackType attackType,
                                            const VAPathInfo& given) const {
    // The defender's override wins over the path given by the caller, and that one over the
    // attacker's own record. The result points at one of these and is meant for use at once.
    if (const auto actor = defender.AsActor(); actor && !actor->OverrideDefenderHitEffect.IsEmpty())
        return &actor->OverrideDefenderHitEffect;
    if (!given.IsEmpty())
        return &given;
    switch (attackType) {
    case AttackType::Normal:
        return &Effects().HitEffectPath.GetValue();
    case AttackType::ComboAction:
        return HitEffectOfAction(_info->ComboActionInfo.get(), IsStrongComboAction());
    case AttackType::SlingAction:
        return HitEffectOfAction(_info->SlingActionInfo.get(), IsStrongSlingAction());
    case AttackType::AutoAction:
        return HitEffectOfAction(_info->AutoActionInfo.get(), IsStrongAutoAction());
    default:
        // Null tells Hit to attach nothing.
        return nullptr;
    }
}

void Actor::GotHit(Ref<Actor> attacker, float damage, AttackType type) {
    PlayHitScale();
    // The hit points change before OnDamaged, so its listeners already see the new value.
    ProcessDamage(Common::WholeNumber(damage), ChangeHpReason::NormalHit);
    if (_modelCont)
        Animation()->Hit();
    OnDamaged(attacker, this, type);
}

void Actor::PlayHitScale() {
    if (!_scaleCont || !CurrentModel())
        return;
    const auto directing = Tables().DirectingInfo();
    const float scale = IsSummoner() ? directing->HittedSummonerScale : directing->HittedMonsterScale;
    const float time =
        IsSummoner() ? directing->HittedSummonerAnimationTime : directing->HittedMonsterAnimationTime;
    // Swells and returns within the given time: with 0.2 and a scale of 1.2 the size is 1 at 0,
    // 1.2 at 0.1 and 1 again at 0.2.
    _scaleCont->Scale(Curve({{0, 1}, {time / 2, scale}, {time, 1}}), CurrentModel(), ScaleType::Hit);
}

void Actor::Freeze(const FreezeInfo& freezeInfo, Ref<Actor> attacker) {
    if (freezeInfo == nullptr)
        return;
    float duration = freezeInfo->Duration;
    // A moving attacker changes the length by its speed rate: 0.1 seconds at a rate of 1.5 become
    // 0.15. Without an attacker, or with one at rest, the plain duration holds.
    if (freezeInfo->ApplyVelocity && attacker && attacker->IsMoving())
        duration *= attacker->Info()->MoveInfo->GetSpeedRate(attacker->MoveController()->Speed());
    const float speed = freezeInfo->FreezeSpeed;
    // Where the record does not freeze scaling, its speed is set to 1, which also releases a
    // scaling held by an earlier freeze.
    SetFreezeSpeeds(speed, freezeInfo->IsScaleFreeze ? speed : 1, freezeInfo->IsEffectFreeze);
    // Otherwise the timer of an earlier freeze would end this one too soon: one of 0.1 seconds,
    // followed after 0.05 by one of 0.3, would release the actor at 0.1.
    CoroutineManager::StopCoroutine(_freeze);
    _freeze = CoroutineManager::StartCoroutine(this, Unfreeze(duration));
}

Routine Actor::Unfreeze(float duration) {
    // A duration of 0 or less releases the actor without waiting.
    if (duration > 0)
        co_yield Seconds{duration};
    // Effects are released even if the last freeze spared them, because an earlier one, whose
    // timer was stopped, may have slowed them.
    SetFreezeSpeeds(1, 1, true);
}

void Actor::SetFreezeSpeeds(float speed, float scaleSpeed, bool effectsToo) {
    SetAnimationSpeed(speed);
    if (_scaleCont)
        _scaleCont->SetFreezeSpeed(scaleSpeed);
    ShakeCont()->SetFreezeSpeed(speed);
    if (effectsToo)
        EffectManager::Instance()->SetSpeed(&Owner(), speed);
}

void Actor::Sync(glm::vec3 position, glm::vec3 towardDir, int hp, int shield) {
    // Must be read before the hit points are set, as the steps at the end compare both states.
    const bool wasDead = IsDead();
    if (!_hpCont || _hpCont->HasLost) // a shot that still plays may have left the loser some hit points
        return;
    if (!IsSummoner())
        ShakeCont()->StopAll();
    // A place that is near enough is left alone, so the actor does not glide after each shot for a
    // rounding difference.
    if (!IsNear(position, Position()))
        SyncPosition(position);
    _hpCont->Sync(hp, shield);
    SyncDirection(towardDir);

    // The rest is only for an actor that has changed between life and death.
    if (IsDead() == wasDead || !_hpCont)
        return;
    if (IsDead()) {
        // The played shot left it alive, so its death is run now.
        _hpCont->ProcessDead();
    } else {
        _hpCont->Init(hp, shield); // so that its next death is run again
        _modelCont->ActiveCurrentModel();
        if (!IsSummoner()) // the screen counts it among the dead
            Events::Send(Events::EventAttributeType::OnRevive, Events::OnReviveParam(Serial()));
    }
}

void Actor::SyncDirection(glm::vec3 towardDir) {
    const glm::vec3 own = TowardDir();
    // This is the squared length of the difference, so the limit of 0.01 below means a distance of
    // 0.1, about 6 degrees between unit vectors.
    const float difference = glm::dot(own - towardDir, own - towardDir);
    // A direction with NaN or infinity makes the difference non-finite and is dropped before it
    // can reach the rotation.
    if (!_moveCont || !std::isfinite(difference))
        return;
    // A large difference is only logged; the given direction is taken over in either case.
    if (difference > 0.01f)
        Debug::LogWarningFormat("Toward direction sync not alloable, Expected : {}, Actual : {}",
                                UtilityTool::ToText(towardDir), UtilityTool::ToText(own));
    SetTowardDir(towardDir);
    _rotationCont->Rotate(LookRotation(towardDir), CurrentModel());
}

void Actor::SyncPosition(glm::vec3 position) {
    // Glides instead of jumping. A shot that follows at once ends the glide through StopGlide in
    // Go.
    GlideTo(position, 0.03f);
}

Routine Actor::DoSummonerAction(ISummonerAction::Results results) {
    // Yielding the started routine makes whoever waits for this one wait for the whole action;
    // without an action it ends at once.
    if (_summonerAction)
        co_yield CoroutineManager::StartCoroutine(this,
                                                  _summonerAction->DoSummonerAction(std::move(results)));
}

}
