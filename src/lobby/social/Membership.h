#pragma once

#include "online/service/models/ClanModels.h"

// Where the player stands in a clan.
namespace Social::Membership {

// 0 without one. Known from the login on, before the clan's own information has come.
int MyClanId();
// Member while it is not known.
Lobby::Clan::Grade MyGrade();
// Its master, or a manager.
bool IsLeader();

}
