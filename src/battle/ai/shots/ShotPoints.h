#pragma once

#include "battle/core/queries/ArenaHelper.h"

// What a direction is worth to a side, by whom its path touches. All but the long-distance scorer take the
// axis penalty off, and count an actor as often as it is touched.
namespace Battle::ShotPoints {

using Common::Types::TeamType;
using Path = ArenaHelper::ShotCandidate;
using Scorer = int (*)(TeamType myTeam, const Path& path);

// An enemy monster gives 10, and 20 below half of its hit points.
int GetPointShotToLowHp(TeamType myTeam, const Path& path);
// The same, but 40 below half.
int GetPointFinishOffLowHp(TeamType myTeam, const Path& path);
// As GetPointShotToLowHp, and 80 for a team-mate's combo.
int GetPointUseSlingActionDefault(TeamType myTeam, const Path& path);
// As GetPointShotToLowHp, and 5 for the enemy summoner; each of them once.
int GetPointUseSlingAction_Missile_LongDistance(TeamType myTeam, const Path& path);
// 80 for a team-mate's combo and for an enemy monster alike.
int GetPointStoryMode12(TeamType myTeam, const Path& path);

// The best by that scorer of the paths with one rebound, for a ball of that radius.
glm::vec3 FindDirection(Engine::Ref<Actor> shooter, Scorer scorer, float size);

}
