#pragma once

namespace UI2 {

// Where a card stands on its way to the top level.
namespace CardLevels {
bool IsMaxLevel(int cardId, int level);
// The level nearest to this one that the card can have. What others tell of their cards may be anything.
int Nearest(int cardId, int level);
// The player owns it, and has the copies for its next level.
bool IsUpgradable(int cardId);
// The player's card of a summoner's skill has not caught up with their own level.
bool IsSummonerUpgradable(int skillId);
// A summoner's skill rises by gold that is put into it, a fixed sum at a time. These count such puts, and are
// 0 at the top level.
int PutsNeeded(int level);
int PutsIn(int gold, int level);
// Summoners' skills are locked until the player has earned them.
bool CanUseSummonerSkill();
int PlayerLevel();
}

}
