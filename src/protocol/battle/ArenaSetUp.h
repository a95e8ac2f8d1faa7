#pragma once

#include "protocol/battle/Forward.h"

#include <string>

namespace Common::Protocol::Battle {

// An arena's walls begin with its outline, always in this order.
enum OutlineWall { TopWall, BottomWall, LeftWall, RightWall, OutlineWallCount };

// Whether it says where it stands.
bool HasPlace(const ArenaInfo_Wall& wall);

// What an arena cannot be built without and this one lacks, for the log; empty when it can be built.
std::string FindMissing(const ArenaInfo& info);

// What the two sides are compared by: the levels of all monsters and skills, without the summoner.
int DeckLevel(const ArenaInfo_TeamContext& side);

}
