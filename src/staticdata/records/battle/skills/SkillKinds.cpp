/*
 * Describes the concrete skills and their parts for reflection, and refuses a tooltip type to the
 * kinds that have none. The description of a kind names `SkillInfo` as its base and lists only
 * what the kind adds; the common fields and the `SubKinds` list are in SkillInfo.cpp, so adding a
 * kind touches both places. `GetTooltipType` is virtual: by default a kind gets a name made from
 * its class, while `Empty` and kinds that inherit the version of `SkillWithoutTooltip` throw. Code
 * that asks arbitrary skills for it must expect both errors.
 */
#include "staticdata/records/battle/skills/SkillKinds.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData::Skill {

// Asks `SkillInfo` for the name only to build the message, so a kind called `X` reports `X has no
// tooltip`. The qualified call is essential: it bypasses virtual dispatch, and a plain
// `GetTooltipType()` would come back here and recurse without end. The name is still that of the
// concrete kind, since `SkillInfo` takes it from the object's real class. No description names
// this class as a base, so a field added here would also need listing with the kinds that inherit
// it.
std::string SkillWithoutTooltip::GetTooltipType() const {
    throw Engine::NotImplementedError(SkillInfo::GetTooltipType() + " has no tooltip");
}

// Raises `InvalidOperationError` where `SkillWithoutTooltip` raises `NotImplementedError`, so a
// handler for one should not be assumed to cover the other. The message is fixed and does not go
// through `SkillInfo`, as it concerns this one kind. Code that walks over card slots has to sort
// out the empty ones before it asks for a tooltip type.
std::string Empty::GetTooltipType() const {
    throw Engine::InvalidOperationError("Only for Empty Skill slot expression!");
}

}

namespace Skills = Common::StaticData::Skill;

// `SubInfo::Shield` is a part without a base, while `Skills::Shield` further down is a skill of
// its own; the two share a name but not their fields. `Empty` adds nothing and still has a
// description, with an empty field list. `PoisonArea` and `GravityArea` list the same fields but
// are separate kinds, so a field meant for both must be added twice. The names in an `Element` are
// independent strings: the entries of `ExcepedMonsterIds` are called `ExceptedMonsterId`, so
// neither can be derived from the other.
DESCRIBE_RECORD(Skills::SubInfo::Shield, (), (AreaEffectPath, AliveTurn, IsTeam))
DESCRIBE_RECORD(Skills::AreaDamageInfo, (),
                (Radius, PercentDamageForActor, PercentDamageForSummoner, EffectPath))
DESCRIBE_RECORD(Skills::Empty, (Skills::SkillInfo), ())
DESCRIBE_ENUM(Skills::BoomShot::BoomPositionType, (MySummoner, HitTargetPosition, HitPosition))
DESCRIBE_RECORD(Skills::BoomShot, (Skills::SkillInfo),
                (Radius, ExplosionEffectPath, MarkingEffectPath, ExplosionFreezeInfo, BoomPosition,
                 DamageAffectedTarget, PushAffectedTarget, PushInfo, ActiveMoveObject))
DESCRIBE_RECORD(Skills::ChainFireBall, (Skills::SkillInfo),
                (MarkingEffectPath, HitTime, ChainAttackAnimationIndex, ActiveMoveObject))
DESCRIBE_RECORD(Skills::ChainLightning, (Skills::SkillInfo),
                (HitInterval, MaxHitCount, Radius, ActiveMoveObject))
DESCRIBE_RECORD(Skills::LockOnLaser, (Skills::SkillInfo),
                (MarkingEffectPath, HitInterval, MaxHitCount, Radius, Length, PushInfo, EffectPath))
DESCRIBE_RECORD(Skills::CrossLaser, (Skills::SkillInfo), (LaserInfos), Element("LaserInfos", "LaserInfo"))
DESCRIBE_RECORD(Skills::MultiLockOnLaser, (Skills::SkillInfo), (LaserInfos),
                Element("LaserInfos", "LaserInfo"))
DESCRIBE_RECORD(Skills::LockOnMissile, (Skills::SkillInfo), (MissileInfos),
                Element("MissileInfos", "MissileInfo"))
DESCRIBE_RECORD(Skills::LockOnMissileWithDamageArea, (Skills::SkillInfo),
                (MissileInfo, AliveTurn, AreaDamage))
DESCRIBE_RECORD(Skills::HomingMissile, (Skills::SkillInfo), (CurvedMissileInfos),
                Element("CurvedMissileInfos", "CurvedMissileInfo"))
DESCRIBE_RECORD(Skills::Tornado, (Skills::SkillInfo),
                (HitTime, Damage, Radius, HitInterval, Speed, MarkingEffectPath, EffectPath,
                 ActiveMoveObject))
DESCRIBE_RECORD(Skills::BulletRush, (Skills::SkillInfo),
                (BulletEffectPath, FirstCollisionEffectPath, RemoveBulletEffectAfterCollision, BulletRadius,
                 RushInfo))
DESCRIBE_RECORD(Skills::SplashOnHitTarget, (Skills::SkillInfo),
                (MarkingEffectPath, HitTime, NextSplashIntervalSeconds, MaxHitCount,
                 ChainAttackAnimationIndex, SplashInfos),
                Element("NextSplashIntervalSeconds", "NextSplashIntervalSecond"),
                Element("SplashInfos", "SplashInfo"))
DESCRIBE_RECORD(Skills::CountDownBomb, (Skills::SkillInfo),
                (DelayTurn, Radius, CountDownEffectPath, ExplosionEffectPath, ExplosionFreezeInfo))
DESCRIBE_RECORD(Skills::LightningRod, (Skills::SkillInfo),
                (AliveTurn, MaxHitCount, AttackDelayTime, TargetEffectPath, AttackEffectPath))
DESCRIBE_RECORD(Skills::CounterAction, (Skills::SkillInfo),
                (AliveTurn, ProjectileCount, MaxActiveCount, DamageReduceRate, CounterDamageRate,
                 ActiveMoveObject))
DESCRIBE_RECORD(Skills::PoisonArea, (Skills::SkillInfo),
                (AliveTurn, Radius, DampingSpeed, AreaEffectPath, IsAttachTarget, IsFinishWhenDead))
DESCRIBE_RECORD(Skills::GravityArea, (Skills::SkillInfo),
                (AliveTurn, Radius, DampingSpeed, AreaEffectPath, IsAttachTarget, IsFinishWhenDead))
DESCRIBE_RECORD(Skills::SealComboAction, (Skills::SkillInfo),
                (AliveTurn, Damage, IsSingleTarget, Radius, SealedTurn, MarkingEffectPath, AreaEffectPath))
DESCRIBE_RECORD(Skills::StatusDelta, (Skills::SkillInfo), (BuffId, IsSummoner, IsTeam, ActiveMoveObject))
DESCRIBE_RECORD(Skills::Shield, (Skills::SkillInfo), (ShieldInfo))
DESCRIBE_RECORD(Skills::TrollPotion, (Skills::SkillInfo), (ActiveMoveObject))
DESCRIBE_RECORD(Skills::PickMonsterHeal, (Skills::SkillInfo), (HealEffectPath, BuffId))
DESCRIBE_RECORD(Skills::HpDrain, (Skills::SkillInfo), (AliveTurn, HpRecoverEffectPath, TargetEffectPath))
DESCRIBE_RECORD(Skills::KillStack, (Skills::SkillInfo), (BuffId, TargetEffect))
DESCRIBE_RECORD(Skills::MonsterCounterAction, (Skills::SkillInfo), (AliveTurn, BuffId, ShieldAliveTurn))
DESCRIBE_RECORD(Skills::ChangeSize::Size, (), (StackCount, SizeType, Multiplier, AnimationCurveId))
DESCRIBE_RECORD(Skills::ChangeSize, (Skills::SkillInfo),
                (AliveTurn, PushingInfo, ParabolicMoveId, SlingMoveId, Sizes, BuffId, ChangeSizeFreezeInfo,
                 OverrideDefenderHitEffectPath, FreezeEffect, SizeUpEffect, SizeDownEffect, IsSelfSealCombo),
                Element("Sizes", "Size"))
DESCRIBE_RECORD(Skills::ChangeMove, (Skills::SkillInfo),
                (SmallMoveId, MediumMoveId, LargeMoveId, PushingInfo))
DESCRIBE_RECORD(Skills::MiracleVision, (Skills::SkillInfo), (MaxBoundCount, BuffId))
DESCRIBE_RECORD(Skills::ExposeWeakPoint, (Skills::SkillInfo),
                (AttackerBodyEffectPath, WeakpointEffectPath, Offset))
DESCRIBE_RECORD(Skills::Betray, (Skills::SkillInfo), (AliveTurn, BuffId))
DESCRIBE_RECORD(Skills::LockOnComboAction, (Skills::SkillInfo),
                (AliveTurn, BuffId, MarkingEffectPath, TargetEffectPath, ApplyComboActionTypes),
                Element("ApplyComboActionTypes", "ApplyComboActionType"))
DESCRIBE_RECORD(Skills::DelayedComboAction, (Skills::SkillInfo), (ExcepedMonsterIds, BuffId),
                Element("ExcepedMonsterIds", "ExceptedMonsterId"))
DESCRIBE_RECORD(Skills::RestorePosition, (Skills::SkillInfo),
                (RestorePositionStartEffectPath, RestorePositionEndEffectPath, RestoreDelayTime,
                 ModelHideDelayTime, ModelShowDelayTime))
DESCRIBE_RECORD(Skills::SwitchPosition, (Skills::SkillInfo),
                (SwitchPositionStartEffectPath, SwitchPositionEndEffectPath, SwitchDelayTime,
                 ModelHideDelayTime, ModelShowDelayTime, BuffId))
DESCRIBE_RECORD(Skills::LockPosition, (Skills::SkillInfo), (AliveTurn, BuffId, TargetEffectPath, ShieldInfo))
DESCRIBE_RECORD(Skills::LightningManSkill::MoveRateInfo, (), (MoveSpeedRate, HitDampingRate))
DESCRIBE_RECORD(Skills::LightningManSkill, (Skills::SkillInfo),
                (DamagePenaltyBuffId, SmallMoveRateInfo, MediumMoveRateInfo, LargeMoveRateInfo,
                 AddNormalDamageRateWhenHit, HitCountDamageRates),
                Element("HitCountDamageRates", "HitCountDamageRate"))
DESCRIBE_RECORD(Skills::AlchemistSkill, (Skills::SkillInfo),
                (ParabolicMissile, AliveTurn, Radius, BuffId, AreaEffectPath))
DESCRIBE_RECORD(Skills::PiratesSkill, (Skills::SkillInfo), (TargetEffect, MissileInfo, ActivateTurnCount))
