#pragma once

#include "practice/game/match/Seat.h"

#include <array>

namespace Practice::Game {

// Black's log, then White's: the side and the number of records, then each record's id, time and body. What
// only concerned a player's connection or aim is left out.
std::string MakeReplayFile(const std::array<Seat, 2>& seats);

}
