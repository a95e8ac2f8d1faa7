#pragma once

#include "foundation/shared/Types.h"

#include <string>

namespace Hud {

// Texts about a match that the screens before and after it share.

// The tier of `elo`, or the league of `leagueElo` where that has one.
std::string TierTitle(int elo, int leagueElo);
// How much stronger the opponent's deck is, in its colour; empty when it is not.
std::string DifficultyTitle(Common::Types::DifficultType difficulty);
// Why no gold comes for a stronger deck; empty when it does.
std::string LevelGapLimitNote(bool isRewardUsedUp);

}
