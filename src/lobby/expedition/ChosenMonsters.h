#pragma once

#include "foundation/shared/Types.h"

#include <vector>

// The monster that the player wants from the expeditions of a grade; 0 is any. The device keeps it.
namespace UI2::Lobby::Expedition::ChosenMonsters {

int Of(::Common::Types::MonsterGrade grade);
void Set(::Common::Types::MonsterGrade grade, int monsterId);
// All that expeditions of the grade can bring, in the table's order.
std::vector<int> Candidates(::Common::Types::MonsterGrade grade);

}
