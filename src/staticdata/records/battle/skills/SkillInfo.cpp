/*
 * Derives a skill's target bits, timing and tooltip name from its fields and its class, and
 * describes the skill and its staging parts for reflection. The derived values are computed anew
 * on each call and nothing is cached, so they follow changes to the fields. SkillKinds.h is
 * included for the `SubKinds` list, which has to name the concrete classes.
 */
#include "staticdata/records/battle/skills/SkillInfo.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

#include <utility>

namespace Common::StaticData::Skill {

Types::InstantSkillType SkillInfo::InstantSkillType() const {
    // Returns `None` itself, so the result for an empty list does not hang on its numeric value.
    if (InstantSkillTypes.empty())
        return Types::InstantSkillType::None;
    int bits = 0;
    // Entries with the values 1 and 4 give 5, which need not be a named value of the enum. A
    // duplicate changes nothing.
    for (const auto type : InstantSkillTypes)
        bits |= std::to_underlying(type);
    return Types::InstantSkillType(bits);
}

float SkillInfo::ProcessTime() const {
    // A delay of 0.5 and a start of 0.25 give 0.75; `Skill_StartTime` and `PauseTime` are not
    // included.
    return ShotAction().SkillAtk_Animation_DelayTime + ShotAction().SkillAtk_StartTime;
}

std::string SkillInfo::GetTooltipType() const {
    // `typeid` sees the object's real class here, so a kind gets its own name without overriding
    // this.
    const std::string name = Engine::TypeNameOf(typeid(*this));
    // Without a dot `rfind` returns `npos`, which wraps to 0 when 1 is added, and the whole name
    // is kept.
    return name.substr(name.rfind('.') + 1);
}

}

namespace Skills = Common::StaticData::Skill;

DESCRIBE_RECORD(Skills::ShotActionInfo, (),
                (Skill_StartTime, SpeechSoundCollection, SkillAtk_Animation_DelayTime,
                 SkillAtk_Monster_Effect_Path, SkillAtk_Summoner_Effect_Path, SkillAtk_StartTime, SpeechType,
                 PauseTime, IsDeadlySkillCost))
DESCRIBE_RECORD(Skills::IntervalActionInfo, (),
                (SpeechText, SpeechSoundCollection, SummonerAnimation_DelayTime, SummonerAnimationIndex,
                 AttackStartTime, Summoner_Effect))
DESCRIBE_RECORD(
    Skills::SkillInfo, (Common::StaticData::IntegerKeyData),
    (OwnerActorId, InstantSkillTypes, DamageType, UsingCost, UsingHpRate, RewardMp, RewardMpDelayTime, Name,
     SpeechText, CastType_Tooltip, PrefabPath, ExplanationVideoPath, SummonerSkillAttackAnimationIndex,
     HitEffectPath, SummonerRotateToTarget, RotateTime, HitActorShakeId, HitCameraShakeId, NoHitCameraShakeId,
     DescTextList, DescText, SkillGrade, MinimumArena, IsHide, IsUsable, AvailableStackCount, CoolTimeTurn,
     FreezeInfo, ShotAction, IntervalAction, NextSkillActiveTime, TableTypes, PostDelay,
     IsHitTheFirstTargetFreeze, AliveTime, ActionMessage),
    Element("InstantSkillTypes", "InstantSkillType"), Element("TableTypes", "TableType"),
    SubKinds<Skills::Empty, Skills::BoomShot, Skills::ChainFireBall, Skills::StatusDelta, Skills::LockOnLaser,
             Skills::CrossLaser, Skills::MultiLockOnLaser, Skills::ChainLightning, Skills::SealComboAction,
             Skills::CounterAction, Skills::MonsterCounterAction, Skills::ChangeSize, Skills::Tornado,
             Skills::TrollPotion, Skills::PoisonArea, Skills::RestorePosition, Skills::ExposeWeakPoint,
             Skills::KillStack, Skills::LockOnComboAction, Skills::HpDrain, Skills::Shield,
             Skills::LockOnMissile, Skills::PickMonsterHeal, Skills::GravityArea, Skills::MiracleVision,
             Skills::Betray, Skills::CountDownBomb, Skills::DelayedComboAction,
             Skills::LockOnMissileWithDamageArea, Skills::LightningManSkill, Skills::AlchemistSkill,
             Skills::LightningRod, Skills::PiratesSkill, Skills::BulletRush, Skills::SwitchPosition,
             Skills::HomingMissile, Skills::LockPosition, Skills::SplashOnHitTarget>())
