#pragma once

#include "practice/game/rules/Turns.h"
#include "protocol/battle/ArenaInfo.pb.h"

// Boards and shots for tests that need no socket. The game's data must be loaded.
//
//     Board board = EmptyBoard();
//     Unit& shooter = board.Add(TeamType::Black, 908, 1, {0, -9});
//     board.Add(TeamType::White, 910, 1, {0, 5});
//     board.AddSkill(TeamType::Black, 90002, 1);
//     const Wire::ArenaInfo arena = ArenaOf(board);     // what a client builds its arena from
//     const TurnStart start = BeginTurn(board);
//     const Wire::ShotResult result = Fling(board, shooter, Vector2::Up, {90002});
namespace Practice::Game {

constexpr TeamType Black = TeamType::Black;
constexpr TeamType White = TeamType::White;

// With a summoner and full mana for each side, and no discount on the first turns' damage.
Board EmptyBoard();
Wire::ArenaInfo ArenaOf(const Board& board);

// At full power; the direction need not have length 1.
Wire::ShotInfo ShotOf(const Unit& shooter, Vector2 direction, std::vector<int> skills = {});
Wire::ShotResult Fling(Board& board, const Unit& shooter, Vector2 direction, std::vector<int> skills = {});
// On a unit of either side.
Wire::ActiveInstanceSkillResult CastOn(Board& board, int skillId, const Unit& picked);

}
