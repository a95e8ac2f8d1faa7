#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

namespace Lobby {

struct MonsterPellixModel;
struct NumericPlayerInfoModel;

// How the replies of all families change what the player owns.
namespace Belongings {

using CardList = std::vector<std::shared_ptr<MonsterPellixModel>>;

// None when the player has no such card.
std::shared_ptr<MonsterPellixModel> FindCard(int id);
// Both give a new card the lowest level of its grade. An owned one gains the count, or takes count and level.
void AddRewardMonsterPellix(const CardList& cards);
void ResetMonsterPellix(const MonsterPellixModel& card);
// Tells the deck's views of cards that have changed.
void RefreshDeckView(const CardList& cards);

// How many of so many new copies no level of the card needs any more. The service pays gold for those.
int SurplusOf(int cardId, int count);
int GoldForSurplus(int cardId, int count);

// A part of the wallet, which can be held up to a limit.
struct Stock {
    int Held;
    int Most;
    int Room() const { return std::max(Most - Held, 0); }
    // Stops at the limit, as the service does. Who holds more already keeps it.
    int With(int64_t amount) const;
};
Stock Gold(); // also what the player has not seen yet
Stock Jewels();

// None changes nothing. Of the gold so much more stays unseen, until the popup of the surplus cards shows it.
void TakeNumbers(const std::shared_ptr<NumericPlayerInfoModel>& numbers, int unseenGold = 0);
// What was paid or gained without a reply that brings numbers.
void AddGold(int amount);
void AddUnseenGold(int amount, const CardList& cards); // and what their surplus is worth
// A popup shows so much of what was unseen. Nothing is added: the next entry may have shown it already.
void ShowGold(int amount);
void AddJewels(int amount);
void AddCubePieces(int64_t count);
void AddCubes(int64_t count); // to be opened
// Both tell of it first, and then change it.
void SetTimeElixir(int count);
void AddTimeElixir(int64_t count);
// 0 means that they have not changed.
void TakePrivateCDP(int points);

// All in which a change can show, to compare it with another time.
std::string Inventory();

// Numbers come from outside: what would overflow stops at the end of the range.
int Sum(int64_t a, int64_t b);

}
}
