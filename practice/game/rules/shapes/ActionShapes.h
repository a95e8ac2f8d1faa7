#pragma once

#include "practice/game/rules/shapes/ActionPlay.h"
#include "practice/game/rules/shapes/Blows.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

// What the kinds of action do, and the records that tell a client of it. ActionKinds.cpp says which kind is
// which. Where an aim has a limited reach there may be no target; the action then goes off with nothing to
// show.
namespace Practice::Game::Shapes {

// Strikes.cpp
void Bomb(ActionPlay& play, const PartList<Parts::SplashInfo>& splashes);
void Beams(ActionPlay& play, const PartList<Parts::LaserInfo>& lasers, bool canHitTwice);
void AimedBeam(ActionPlay& play, const Parts::LaserInfo& laser);
void Slash(ActionPlay& play, const Parts::DistanceHitInfo& slash);
void Waves(ActionPlay& play, const PartList<Parts::PushAreaInfo>& waves);

// Missiles.cpp
void Fan(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles, int mostHits, bool turnsWithTeam);
void AimedMissiles(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles);
void MissileForEachVictim(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles);
void Barrage(ActionPlay& play, const Data::ComboAction::SlingMissile& barrage);
void Homing(ActionPlay& play, const PartList<Parts::CurvedMissileInfo>& missiles);
void Heal(ActionPlay& play, const Parts::CurvedMissileInfo& missile);
void Mana(ActionPlay& play, int amount);

// Dashes.cpp
void Rush(ActionPlay& play, const Parts::RushInfo& rush, Vector2 direction);
// It comes to stand at the offset from each victim.
void Chain(ActionPlay& play, const Parts::DistanceHitInfo& slash, const Parts::OffsetInfo* beside, int hops);
void Grab(ActionPlay& play, const Data::ComboAction::Grab& grab);
void Haul(ActionPlay& play, const Data::SlingAction::GrabMove& grab);

// Gifts.cpp
void GiveBuff(ActionPlay& play, const std::string& buffId);
void GiveShield(ActionPlay& play, int turns);
void Accelerate(ActionPlay& play, const Data::ComboAction::Acceleration& acceleration);
void Hurl(ActionPlay& play, const Data::SlingAction::ShotMonster& hurl);
void Summon(ActionPlay& play, const PartList<Parts::SummonMinionInfo>& minions, int turns,
            float throwSeconds);

}
