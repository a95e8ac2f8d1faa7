#pragma once

#include "practice/lobby/world/Ledger.h"

// The players that a world begins with.
namespace Practice::Service::Profiles {

// Fills the ledger's player, who has an id and nothing else yet.
void Begin(Ledger& books, Profile profile);

// 200 players over all ratings, with legal decks; the same for the same seed.
std::vector<Player> Population(const GameData& data, int seed);

}
