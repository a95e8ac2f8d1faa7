#pragma once

#include "foundation/shared/Types.h"

#include <string>

namespace Hud {

// What the screens before and after a match tell of it in the same way.

// By which the summoners get more hit points: friends meet at one rating, whatever theirs are.
int EloOfBattle(int ours, int theirs);
// The tier of `elo`, or the league of `leagueElo` where that has one.
std::string TierTitle(int elo, int leagueElo);
// How much stronger the opponent's deck is, in its colour; empty when it is not.
std::string DifficultyTitle(Common::Types::DifficultType difficulty);
// Why no gold comes for a stronger deck; empty when it does.
std::string LevelGapLimitNote(bool isRewardUsedUp);

}
