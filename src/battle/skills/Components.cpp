/*
 * Makes the skill classes known to the component system, so that they can be created as
 * components. Each class appears twice: once in a description, which gives it no settings of its
 * own, and once in the room's list, which adds it by type. The two lists hold the same classes in
 * the same order. A new kind needs its header above, a description and an entry in the list.
 */
#include "battle/skills/areas/ChainSkills.h"
#include "battle/skills/areas/CrossLaser.h"
#include "battle/skills/areas/ExplosionSkills.h"
#include "battle/skills/areas/FieldSkills.h"
#include "battle/skills/areas/SplashSkills.h"
#include "battle/skills/status/ChangeSize.h"
#include "battle/skills/status/PositionSkills.h"
#include "battle/skills/status/SealComboAction.h"
#include "battle/skills/status/ShieldSkills.h"
#include "battle/skills/status/StatusSkills.h"
#include "battle/skills/status/TurnEndSkills.h"
#include "battle/skills/strikes/HomingMissile.h"
#include "battle/skills/strikes/IntervalStrikes.h"
#include "battle/skills/strikes/LockOnComboAction.h"
#include "battle/skills/strikes/LockOnLasers.h"
#include "battle/skills/strikes/LockOnMissiles.h"
#include "battle/skills/strikes/SummonerSkills.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/reflect/Describe.h"

// A kind takes all that it needs from its record, so its template sets nothing.
DESCRIBE_COMPONENT(Skill::StatusDelta, (), (), ())
DESCRIBE_COMPONENT(Skill::TrollPotion, (), (), ())
DESCRIBE_COMPONENT(Skill::NextTurn, (), (), ())
DESCRIBE_COMPONENT(Skill::PickMonsterHeal, (), (), ())
DESCRIBE_COMPONENT(Skill::MiracleVision, (), (), ())
DESCRIBE_COMPONENT(Skill::DelayedComboAction, (), (), ())
DESCRIBE_COMPONENT(Skill::ExposeWeakpoint, (), (), ())
DESCRIBE_COMPONENT(Skill::KillStack, (), (), ())
DESCRIBE_COMPONENT(Skill::Betray, (), (), ())
DESCRIBE_COMPONENT(Skill::HpDrain, (), (), ())
DESCRIBE_COMPONENT(Skill::GravityArea, (), (), ())
DESCRIBE_COMPONENT(Skill::Shield, (), (), ())
DESCRIBE_COMPONENT(Skill::LockPosition, (), (), ())
DESCRIBE_COMPONENT(Skill::MonsterCounterAction, (), (), ())
DESCRIBE_COMPONENT(Skill::SwitchPosition, (), (), ())
DESCRIBE_COMPONENT(Skill::RestorePosition, (), (), ())
DESCRIBE_COMPONENT(Skill::SealComboAction, (), (), ())
DESCRIBE_COMPONENT(Skill::ChangeSize, (), (), ())
DESCRIBE_COMPONENT(Skill::LockOnMissile, (), (), ())
DESCRIBE_COMPONENT(Skill::LockOnMissileWithDamageArea, (), (), ())
DESCRIBE_COMPONENT(Skill::PiratesSkill, (), (), ())
DESCRIBE_COMPONENT(Skill::LockOnLaser, (), (), ())
DESCRIBE_COMPONENT(Skill::MultiLockOnLaser, (), (), ())
DESCRIBE_COMPONENT(Skill::LockOnComboAction, (), (), ())
DESCRIBE_COMPONENT(Skill::CounterAction, (), (), ())
DESCRIBE_COMPONENT(Skill::CountDownBomb, (), (), ())
DESCRIBE_COMPONENT(Skill::HomingMissile, (), (), ())
DESCRIBE_COMPONENT(Skill::SummonerSkill::AlchemistSkill, (), (), ())
DESCRIBE_COMPONENT(Skill::SummonerSkill::LightningManSkill, (), (), ())
DESCRIBE_COMPONENT(Skill::ChainFireBall, (), (), ())
DESCRIBE_COMPONENT(Skill::ChainLightning, (), (), ())
DESCRIBE_COMPONENT(Skill::BoomShot, (), (), ())
DESCRIBE_COMPONENT(Skill::Tornado, (), (), ())
DESCRIBE_COMPONENT(Skill::CrossLaser, (), (), ())
DESCRIBE_COMPONENT(Skill::BulletRush, (), (), ())
DESCRIBE_COMPONENT(Skill::SplashOnHitTarget, (), (), ())
DESCRIBE_COMPONENT(Skill::PoisonArea, (), (), ())
DESCRIBE_COMPONENT(Skill::LightningRod, (), (), ())

COMPONENTS_OF_ROOM(battle_skills) {
    // Kept in the order of the descriptions, so that a kind missing from one list shows when the
    // two are compared.
    Add<Skill::StatusDelta>();
    Add<Skill::TrollPotion>();
    Add<Skill::NextTurn>();
    Add<Skill::PickMonsterHeal>();
    Add<Skill::MiracleVision>();
    Add<Skill::DelayedComboAction>();
    Add<Skill::ExposeWeakpoint>();
    Add<Skill::KillStack>();
    Add<Skill::Betray>();
    Add<Skill::HpDrain>();
    Add<Skill::GravityArea>();
    Add<Skill::Shield>();
    Add<Skill::LockPosition>();
    Add<Skill::MonsterCounterAction>();
    Add<Skill::SwitchPosition>();
    Add<Skill::RestorePosition>();
    Add<Skill::SealComboAction>();
    Add<Skill::ChangeSize>();
    Add<Skill::LockOnMissile>();
    // Add takes one exact type, so a variant is entered separately beside the kind that it
    // resembles.
    Add<Skill::LockOnMissileWithDamageArea>();
    Add<Skill::PiratesSkill>();
    Add<Skill::LockOnLaser>();
    Add<Skill::MultiLockOnLaser>();
    Add<Skill::LockOnComboAction>();
    Add<Skill::CounterAction>();
    Add<Skill::CountDownBomb>();
    // This is the skill, not the projectile of the same name: ChainSkills.cpp uses
    // ::Projectile::HomingMissile, which is another type and is not entered here.
    Add<Skill::HomingMissile>();
    // This and the next lie one scope deeper, inside SummonerSkill, and the list stands outside
    // namespace Skill, so the whole path has to be spelled out.
    Add<Skill::SummonerSkill::AlchemistSkill>();
    Add<Skill::SummonerSkill::LightningManSkill>();
    // The two chain skills show why the descriptions can stay empty: their projectile, hit times
    // and animation indices are read through InfoAs from the skill's record when they are needed.
    Add<Skill::ChainFireBall>();
    Add<Skill::ChainLightning>();
    Add<Skill::BoomShot>();
    Add<Skill::Tornado>();
    Add<Skill::CrossLaser>();
    Add<Skill::BulletRush>();
    Add<Skill::SplashOnHitTarget>();
    Add<Skill::PoisonArea>();
    Add<Skill::LightningRod>();
}
