#pragma once

#include "practice/game/rules/shapes/Play.h"
#include "staticdata/records/battle/actions/ActionParts.h"

// The splashes, beams and missiles that actions and skills are put together from. Each hurts whom it meets at
// the frames at which a client shows it; `start` is the frame from which the record's times count.
namespace Practice::Game {

namespace Parts = Common::StaticData::Action;

template <class Part>
using PartList = std::vector<Common::StaticData::RecordPart<Part>>;

Vector2 OffsetOf(const Parts::OffsetInfo* offset, Vector2 facing);
// The tables give directions as Black sees them.
Vector2 SeenBy(TeamType team, Vector2 direction);
// How long a thing needs for that way, by its speeds.
int TravelFrames(const PartList<Parts::MoveParamInfo>& speeds, float distance);
int TravelFrames(float speed, float distance);

// The record's hits on one victim, from that frame on. Gives the frame of the last.
int HurtInSeries(Play& play, const Parts::BaseHitInfo& hit, Unit& victim, int frame);
std::optional<int> Push(Play& play, const Parts::PushInfo* push, Unit& victim, int frame, Vector2 direction);

void Splash(Play& play, const Parts::SplashInfo& splash, Vector2 centre, int start);
void Splashes(Play& play, const PartList<Parts::SplashInfo>& splashes, Vector2 centre, int start);

// Spares those in `struck`, if there is such a list, and adds its own victims. Gives the monster whose
// barrier ends it.
Unit* Beam(Play& play, const Parts::LaserInfo& laser, Vector2 from, Vector2 direction, int start,
           std::vector<Unit*>* struck = nullptr);

struct MissileEnd {
    Vector2 Place;
    int Frame;
};
// Hits whoever is in its way, but nobody who is in `struck` as often as `mostHits` (0: no limit).
MissileEnd FlyStraight(Play& play, const Parts::MissileInfo& missile, Vector2 from, Vector2 direction,
                       int start, std::vector<Unit*>& struck, int mostHits);
// Flies past all others; without a target it only splashes.
MissileEnd FlyTo(Play& play, const Parts::MissileInfo& missile, Vector2 from, Vector2 to, Unit* target,
                 int start);

// Near enough: a client deals the damage when its missile gets there.
int HomingArrival(const Parts::CurvedMissileInfo& missile, Vector2 from, const Unit& target, int start);
// All at the target or, without one, spread over the enemies that stand.
void Swarm(Play& play, const PartList<Parts::CurvedMissileInfo>& missiles, Vector2 from, Unit* target,
           int start, int index = 0);

}
