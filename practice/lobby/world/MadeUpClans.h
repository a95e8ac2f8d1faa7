#pragma once

#include "practice/lobby/world/Ledger.h"

// The clans that a world begins with, and what made-up players do for those of real ones.
namespace Practice::Service::MadeUpClans {

// Twelve, with every rule for joining; one is full. Some players stay without a clan.
void Populate(World& world, const GameData& data);
// The first veteran is the master of a clan with applicants; those after them become its members.
void TakeInVeteran(Ledger& books);
void SendApplicants(Ledger& books, Clan& clan);

}
