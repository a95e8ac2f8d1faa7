/*
 * Gives skill kinds a struct each, mostly plain data with defaults, on top of what SkillInfo
 * provides. Besides their fields, kinds differ in the buff ids they report, in the time they take
 * and in whether they have a tooltip type. SkillWithoutTooltip sits between SkillInfo and the
 * kinds that have none, so that they share one override. A kind that keeps a buff id has to
 * override GetBuffIds itself for that buff to be listed. RecordPart fields without a default can
 * be null and need a check before use.
 */
#pragma once

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DamageInfo.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/records/battle/skills/ProjectileMove.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

// The kinds of skills. Files choose one by the name of its class.
namespace Common::StaticData::Skill {

namespace SubInfo {

// Kept in SubInfo because the enclosing namespace has a skill kind that is also called Shield.
// That kind and LockPosition both hold this part.
struct Shield {
    VAHeader AreaEffectPath;
    int AliveTurn = 0;
    bool IsTeam = false;
};

}

// LockOnMissileWithDamageArea holds this part and answers with its two percentages through
// IPercentDamagable.
struct AreaDamageInfo {
    float Radius = 0;
    float PercentDamageForActor = 0;
    float PercentDamageForSummoner = 0;
    VAHeader EffectPath;
};

// Cards have no numbers to show for these kinds.
struct SkillWithoutTooltip : SkillInfo {
    // NotImplementedError
    std::string GetTooltipType() const override;
};

// Stands in a slot of a deck that has no skill.
struct Empty : SkillInfo {
    // Empty derives from SkillInfo directly, so a test for SkillWithoutTooltip does not catch it.
    std::string GetTooltipType() const override;
};

// Skills that strike

struct BoomShot : SkillInfo {
    enum class BoomPositionType { MySummoner, HitTargetPosition, HitPosition };

    float Radius = 0;
    VAHeader ExplosionEffectPath;
    VAHeader MarkingEffectPath;
    RecordPart<HitFreezeInfo> ExplosionFreezeInfo;
    // Not the enum's zero value: a new record starts with HitTargetPosition (1), not MySummoner
    // (0).
    BoomPositionType BoomPosition = BoomPositionType::HitTargetPosition;
    // Damage and push each have their own target setting, so one can change without the other.
    Types::AffectedTargetType DamageAffectedTarget = Types::AffectedTargetType::EnemyTeam;
    Types::AffectedTargetType PushAffectedTarget = Types::AffectedTargetType::EnemyTeam;
    // Made at construction, so there is a PushInfo to read even when nothing sets one, unlike
    // ActiveMoveObject below.
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

struct ChainFireBall : SkillInfo {
    VAHeader MarkingEffectPath;
    float HitTime = 0;
    // Starts at -1, as 0 would already name the first entry.
    int ChainAttackAnimationIndex = -1;
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

struct ChainLightning : SkillInfo {
    float HitInterval = 0;
    // A float here, while SplashOnHitTarget and LightningRod keep an int under the same name, so
    // code that serves several kinds has to convert.
    float MaxHitCount = 0;
    float Radius = 0;
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

struct LockOnLaser : SkillInfo {
    VAHeader MarkingEffectPath;
    float HitInterval = 0;
    float MaxHitCount = 0;
    float Radius = 0;
    float Length = 0;
    RecordPart<Action::PushInfo> PushInfo = std::make_shared<Action::PushInfo>();
    VAHeader EffectPath;
};

struct CrossLaser : SkillInfo {
    std::vector<RecordPart<Action::LaserInfo>> LaserInfos;
};

// Has the same field as CrossLaser but must stay a class of its own, because a file picks the kind
// by the class name.
struct MultiLockOnLaser : SkillInfo {
    std::vector<RecordPart<Action::LaserInfo>> LaserInfos;
};

struct LockOnMissile : SkillInfo {
    std::vector<RecordPart<Action::MissileInfo>> MissileInfos;
};

// Other code can ask for the damage percentages through IPercentDamagable without knowing this
// kind. The answers come from AreaDamage, not from MissileInfo.
struct LockOnMissileWithDamageArea : SkillInfo, Action::IPercentDamagable {
    // An AreaDamage with a PercentDamageForActor of 0.4 gives 0.4. Without an area the result is
    // 0, and the check keeps a null part from being read.
    float GetPercentDamageForActor() const override {
        return AreaDamage != nullptr ? AreaDamage->PercentDamageForActor : 0;
    }
    float GetPercentDamageForSummoner() const override {
        return AreaDamage != nullptr ? AreaDamage->PercentDamageForSummoner : 0;
    }

    RecordPart<Action::MissileInfo> MissileInfo;
    int AliveTurn = 0;
    RecordPart<AreaDamageInfo> AreaDamage;
};

struct HomingMissile : SkillInfo {
    std::vector<RecordPart<Action::CurvedMissileInfo>> CurvedMissileInfos;
};

struct Tornado : SkillInfo {
    // Adds HitTime to the base time: 1.5 from SkillInfo and a HitTime of 2 give 3.5. The call is
    // qualified because a plain ProcessTime() would call this override again without end.
    float ProcessTime() const override { return SkillInfo::ProcessTime() + HitTime; }

    float HitTime = 0;
    float Damage = 0;
    float Radius = 0;
    float HitInterval = 0;
    float Speed = 0;
    VAHeader MarkingEffectPath;
    VAHeader EffectPath;
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

struct BulletRush : SkillInfo {
    VAHeader BulletEffectPath;
    VAHeader FirstCollisionEffectPath;
    bool RemoveBulletEffectAfterCollision = false;
    float BulletRadius = 0;
    RecordPart<Action::RushInfo> RushInfo;
};

struct SplashOnHitTarget : SkillInfo {
    VAHeader MarkingEffectPath;
    float HitTime = 0;
    // Nothing here ties the length of this list to that of SplashInfos or to MaxHitCount, so check
    // its size before indexing.
    std::vector<float> NextSplashIntervalSeconds;
    int MaxHitCount = 0;
    int ChainAttackAnimationIndex = -1;
    std::vector<RecordPart<Action::SplashInfo>> SplashInfos;
};

struct CountDownBomb : SkillInfo {
    int DelayTurn = 0;
    float Radius = 0;
    VAHeader CountDownEffectPath;
    VAHeader ExplosionEffectPath;
    RecordPart<HitFreezeInfo> ExplosionFreezeInfo;
};

struct LightningRod : SkillInfo {
    int AliveTurn = 0;
    int MaxHitCount = 0;
    float AttackDelayTime = 0;
    VAHeader TargetEffectPath;
    VAHeader AttackEffectPath;
};

struct CounterAction : SkillWithoutTooltip {
    int AliveTurn = 0;
    int ProjectileCount = 0;
    int MaxActiveCount = 0;
    float DamageReduceRate = 0;
    float CounterDamageRate = 0;
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

// Skills that leave something on the floor

struct PoisonArea : SkillInfo {
    int AliveTurn = 0;
    float Radius = 0;
    float DampingSpeed = 0;
    VAHeader AreaEffectPath;
    bool IsAttachTarget = false;
    bool IsFinishWhenDead = false;
};

// Carries the same fields as PoisonArea without sharing a base for them, so a field added to one
// has to be added to the other by hand.
struct GravityArea : SkillWithoutTooltip {
    int AliveTurn = 0;
    float Radius = 0;
    float DampingSpeed = 0;
    VAHeader AreaEffectPath;
    bool IsAttachTarget = false;
    bool IsFinishWhenDead = false;
};

struct SealComboAction : SkillInfo {
    int AliveTurn = 0;
    float Damage = 0;
    bool IsSingleTarget = false;
    float Radius = 0;
    int SealedTurn = 0;
    VAHeader MarkingEffectPath;
    VAHeader AreaEffectPath;
};

// Skills that change an actor

struct StatusDelta : SkillInfo {
    // The braces build a list of exactly one id, even if BuffId was left empty. The kinds below
    // that return BuffId work the same way.
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    std::string BuffId;
    bool IsSummoner = false;
    bool IsTeam = false;
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

// Inside this struct a plain Shield means the skill itself, so the part's type has to be written
// as SubInfo::Shield.
struct Shield : SkillInfo {
    RecordPart<SubInfo::Shield> ShieldInfo;
};

struct TrollPotion : SkillWithoutTooltip {
    RecordPart<Projectile::IProjectileMove> ActiveMoveObject;
};

struct PickMonsterHeal : SkillWithoutTooltip {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    VAHeader HealEffectPath;
    std::string BuffId;
};

struct HpDrain : SkillInfo {
    int AliveTurn = 0;
    VAHeader HpRecoverEffectPath;
    VAHeader TargetEffectPath;
};

struct KillStack : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    std::string BuffId;
    VAHeader TargetEffect;
};

struct MonsterCounterAction : SkillWithoutTooltip {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    int AliveTurn = 0;
    std::string BuffId;
    // Set apart from AliveTurn, so the two can differ in length.
    int ShieldAliveTurn = 0;
};

struct ChangeSize : SkillInfo {
    struct Size {
        int StackCount = 0;
        Types::SizeType SizeType = Types::SizeType::Small;
        // Starts at 0, not at the neutral 1, so an entry has to set it even to leave things
        // unchanged.
        float Multiplier = 0;
        std::string AnimationCurveId;
    };

    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    int AliveTurn = 0;
    RecordPart<Actor::PusingInfo> PushingInfo;
    int ParabolicMoveId = 0;
    int SlingMoveId = 0;
    // An entry can itself be null; the defaults in Size hold only for an entry that exists.
    std::vector<RecordPart<Size>> Sizes;
    std::string BuffId;
    RecordPart<HitFreezeInfo> ChangeSizeFreezeInfo;
    VAHeader OverrideDefenderHitEffectPath;
    VAHeader FreezeEffect;
    VAHeader SizeUpEffect;
    VAHeader SizeDownEffect;
    bool IsSelfSealCombo = false;
};

// Files cannot name this kind.
struct ChangeMove : SkillWithoutTooltip {
    // One field for each size, where ChangeSize keeps a list; a further size would need a new
    // field here.
    int SmallMoveId = 0;
    int MediumMoveId = 0;
    int LargeMoveId = 0;
    RecordPart<Actor::PusingInfo> PushingInfo;
};

struct MiracleVision : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    int MaxBoundCount = 0;
    std::string BuffId;
};

struct ExposeWeakPoint : SkillWithoutTooltip {
    VAHeader AttackerBodyEffectPath;
    VAHeader WeakpointEffectPath;
    Logic::Vector3 Offset;
};

struct Betray : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    int AliveTurn = 0;
    std::string BuffId;
};

struct LockOnComboAction : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    int AliveTurn = 0;
    std::string BuffId;
    VAHeader MarkingEffectPath;
    VAHeader TargetEffectPath;
    std::vector<std::string> ApplyComboActionTypes; // names of combo action kinds
};

struct DelayedComboAction : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    std::vector<int> ExcepedMonsterIds;
    std::string BuffId;
};

// Skills that move an actor, or keep it from moving

struct RestorePosition : SkillInfo {
    // When the monster is back and has its hit points again.
    float RecoverHpTime() const {
        // Adds the three delays to the skill's own time: 1 + 0.5 + 0.25 + 0.25 gives 2.
        // ProcessTime is virtual, so an override in a derived kind would count too.
        return ProcessTime() + RestoreDelayTime + ModelHideDelayTime + ModelShowDelayTime;
    }

    VAHeader RestorePositionStartEffectPath;
    VAHeader RestorePositionEndEffectPath;
    float RestoreDelayTime = 0;
    float ModelHideDelayTime = 0;
    float ModelShowDelayTime = 0;
};

struct SwitchPosition : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    VAHeader SwitchPositionStartEffectPath;
    VAHeader SwitchPositionEndEffectPath;
    // No method here adds these delays up, as RecoverHpTime does for RestorePosition.
    float SwitchDelayTime = 0;
    float ModelHideDelayTime = 0;
    float ModelShowDelayTime = 0;
    std::string BuffId;
};

struct LockPosition : SkillInfo {
    int AliveTurn = 0;
    // There is no override here as in SwitchPosition, so code that needs this id has to read the
    // field.
    std::string BuffId; // not among GetBuffIds
    VAHeader TargetEffectPath;
    RecordPart<SubInfo::Shield> ShieldInfo;
};

// The summoners' own

struct LightningManSkill : SkillInfo {
    struct MoveRateInfo {
        float MoveSpeedRate = 0;
        float HitDampingRate = 0;
    };

    std::vector<std::string> GetBuffIds() const override { return {DamagePenaltyBuffId}; }

    std::string DamagePenaltyBuffId;
    // The three sizes have separate parts, and one can be null while the others are set, so check
    // the one in use.
    RecordPart<MoveRateInfo> SmallMoveRateInfo;
    RecordPart<MoveRateInfo> MediumMoveRateInfo;
    RecordPart<MoveRateInfo> LargeMoveRateInfo;
    float AddNormalDamageRateWhenHit = 0;
    std::vector<RecordPart<DamageInfo::HitCountValueRate>> HitCountDamageRates;
};

struct AlchemistSkill : SkillInfo {
    std::vector<std::string> GetBuffIds() const override { return {BuffId}; }

    RecordPart<Action::ParabolicMissileInfo> ParabolicMissile;
    int AliveTurn = 0;
    float Radius = 0;
    std::string BuffId;
    VAHeader AreaEffectPath;
};

struct PiratesSkill : SkillInfo {
    VAHeader TargetEffect;
    RecordPart<Action::MissileInfo> MissileInfo;
    // Starts at 1, where the turn counts of the other kinds start at 0.
    int ActivateTurnCount = 1;
};

}
