#pragma once

#include "practice/game/ILobby.h"
#include "practice/game/rules/Board.h"

// How the players' cards get onto a board. All throw for a card or a level that the tables lack.
namespace Practice::Game {

Vector2 SummonerPlace(TeamType team);
// In the order of the deck's slots.
const std::vector<Vector2>& MonsterPlaces(const Board& board, TeamType team);

void AddDeckMonsters(Board& board, TeamType team, const Player& player);
void AddSkills(Board& board, TeamType team, const std::vector<Card>& skills);

// As it is played: friends and some missions make the levels of all cards equal.
Pairing WithLevelsInPlay(Pairing pairing, GameData data);
// Of such a pairing: deck against deck; a match against the computer has a mission, and is played under its
// rule.
Board MakeMatchBoard(GameData data, const Pairing& pairing);

}
