#pragma once

#include <memory>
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

// None changes nothing. Gold for surplus cards is held back until the popup that shows them pays it.
void TakeNumbers(const std::shared_ptr<NumericPlayerInfoModel>& numbers, int overflowGold = 0);
// How often that has happened in this run.
int WalletsTaken();
// What was paid or gained without a reply that brings numbers.
void AddToWallet(int NumericPlayerInfoModel::* part, int amount);
void AddCubePieces(int64_t count);
// Both tell of it first, and then change it.
void SetTimeElixir(int count);
void AddTimeElixir(int64_t count);
// 0 means that they have not changed.
void TakePrivateCDP(int points);

// Numbers come from outside: what would overflow stops at the end of the range.
int Sum(int64_t a, int64_t b);

}
}
