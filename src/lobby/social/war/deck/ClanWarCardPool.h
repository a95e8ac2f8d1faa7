#pragma once

#include "lobby/social/war/deck/ClanWarCardData.h"

#include <optional>
#include <vector>

namespace Social {

// The cards of the clan war, as the player's war and the tables have them now.
namespace ClanWarCardPool {

UI2::Lobby::Deck::ElementType GetElementType(int id);
// The card that carries a card's level: a summoner's skill, or the card itself. And the way back.
int LevelCardOf(int id);
int DeckCardOf(int id);
// None for a card that is not bought.
std::optional<int> BoughtLevel(int id);
bool IsInDeck(int id);

// Any card, by its own entry.
ClanWarCardData CreateData(int id);
// Those that are bought, then those that the deck level has unlocked. A summoner stands for its skill.
std::vector<ClanWarCardData> GetAllMonstersAndSkills();
// Throws StaticInfoNotFoundException for a level that has no price.
int GetNeedPoint(int id, int level, bool isBought);

// The next deck level that unlocks cards, or -1.
int GetNextPresetLevel();
// Of all levels, reached or not, with the cards that every player begins with.
int GetTotalPresetCardCount(UI2::Lobby::Deck::ElementType type);

struct Unlocks {
    std::vector<int> Unlocked;
    std::vector<int> Locked;
};
// All monsters and skills of the game, by whether the clan has come to them.
Unlocks DivideCards();

}

}
