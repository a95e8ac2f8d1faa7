#pragma once

#include "practice/lobby/world/Ledger.h"

// Which cards there are to be had.
namespace Practice::Service::Catalogue {

// Those that a deck can hold and a player of this tier can find, in the order of the tables.
std::vector<int> CardsOf(const GameData& data, Common::Types::PellixType kind, int tier);
// One of them. Players are promised the grade: if this kind has none of it, the other kind serves, and only
// then the nearest grade below.
int Draw(const GameData& data, Common::Utility::SerializableRandom& random, Common::Types::PellixType kind,
         Common::Types::MonsterGrade grade, int tier);
// What this slot of a deck takes.
Common::Types::PellixType KindOfSlot(int slot);

}
