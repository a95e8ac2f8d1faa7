/*
 * Declares the functions that carry out skills, each taking the play to act on and the constant
 * record of the skill. None returns anything: what they do is left in the units, the use and the
 * script that the play refers to. Those for lasting skills mostly come in pairs that share a
 * record type, so a change to such a record concerns both functions.
 */
#pragma once

#include "practice/game/rules/shapes/SkillPlay.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

// What the kinds of skill do, and the entries that tell a client of it. SkillKinds.cpp says when each is
// called.
namespace Practice::Game::Shapes {

namespace Skill = Common::StaticData::Skill;

// Blasts.cpp
void Boom(SkillPlay& play, const Skill::BoomShot& skill);
void Whirl(SkillPlay& play, const Skill::Tornado& skill);
void Seal(SkillPlay& play, const Skill::SealComboAction& skill);
void SplashOnVictims(SkillPlay& play, const Skill::SplashOnHitTarget& skill);
void Cross(SkillPlay& play, const Skill::CrossLaser& skill);
void SummonerBeam(SkillPlay& play, const Skill::LockOnLaser& skill);
void SummonerBeams(SkillPlay& play, const Skill::MultiLockOnLaser& skill);
void FireBalls(SkillPlay& play, const Skill::ChainFireBall& skill);
void Lightning(SkillPlay& play, const Skill::ChainLightning& skill);
void SummonerMissiles(SkillPlay& play, const Skill::LockOnMissile& skill);
void SummonerSwarm(SkillPlay& play, const Skill::HomingMissile& skill);
void Bullet(SkillPlay& play, const Skill::BulletRush& skill);

// Statuses.cpp
void Embolden(SkillPlay& play, const Skill::StatusDelta& skill);
// A record without shield info is accepted and gives nothing.
void Shield(SkillPlay& play, const Skill::Shield& skill);
// Heals the owner without writing an entry.
void Drink(SkillPlay& play, const Skill::TrollPotion& skill);
// Heals and buffs with entries, for the owner alone or, if that is the summoner, for its mates.
void HealPicked(SkillPlay& play, const Skill::PickMonsterHeal& skill);
void Sharpen(SkillPlay& play, const Skill::MiracleVision& skill);
void DelayCombo(SkillPlay& play, const Skill::DelayedComboAction& skill);
void Expose(SkillPlay& play, const Skill::ExposeWeakPoint& skill);
// Takes the base record, as it needs nothing from the skill itself.
void ShootAgain(SkillPlay& play, const Skill::SkillInfo& skill);
// Does nothing for an owner that is not a monster, or when no size step fits.
void Grow(SkillPlay& play, const Skill::ChangeSize& skill);
// Leaves a pointer into the record in the state's boost, so the record must outlive that boost.
void Overcharge(SkillPlay& play, const Skill::LightningManSkill& skill);
// Needs an instant use; any other leaves both units where they are.
void Switch(SkillPlay& play, const Skill::SwitchPosition& skill);
// Use.Place must hold the position to return to before this is called.
void Restore(SkillPlay& play, const Skill::RestorePosition& skill);
// Without a picked target the owner itself is pinned.
void Pin(SkillPlay& play, const Skill::LockPosition& skill);
// Ends without effect when ChooseEnemy finds nobody.
void DrawCombos(SkillPlay& play, const Skill::LockOnComboAction& skill);
// The buff goes to the chosen enemy, not to the owner.
void Turncoat(SkillPlay& play, const Skill::Betray& skill);

// LastingSkills.cpp: each with its start and what it does in the turns after.
void PourBog(SkillPlay& play, const Skill::PoisonArea& skill);
void Poison(SkillPlay& play, const Skill::PoisonArea& skill);
void BendSpace(SkillPlay& play, const Skill::GravityArea& skill);
void Crush(SkillPlay& play, const Skill::GravityArea& skill);
void Scorch(SkillPlay& play, const Skill::LockOnMissileWithDamageArea& skill);
void Burn(SkillPlay& play, const Skill::LockOnMissileWithDamageArea& skill);
void PlantRod(SkillPlay& play, const Skill::LightningRod& skill);
void StrikeRod(SkillPlay& play, const Skill::LightningRod& skill);
void LightFuse(SkillPlay& play, const Skill::CountDownBomb& skill);
void Explode(SkillPlay& play, const Skill::CountDownBomb& skill);
void MarkForAnchor(SkillPlay& play, const Skill::PiratesSkill& skill);
void HurlAnchor(SkillPlay& play, const Skill::PiratesSkill& skill);
void PourTonic(SkillPlay& play, const Skill::AlchemistSkill& skill);
void PromiseTonic(SkillPlay& play, const Skill::AlchemistSkill& skill);
void TakeStance(SkillPlay& play, const Skill::CounterAction& skill);
void Counter(SkillPlay& play, const Skill::CounterAction& skill);
void Bristle(SkillPlay& play, const Skill::MonsterCounterAction& skill);
void Prick(SkillPlay& play, const Skill::MonsterCounterAction& skill);
void StartHunt(SkillPlay& play, const Skill::KillStack& skill);
void CountKills(SkillPlay& play, const Skill::KillStack& skill);
void Drain(SkillPlay& play, const Skill::HpDrain& skill);

}
