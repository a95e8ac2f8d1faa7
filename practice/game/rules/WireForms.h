#pragma once

#include "practice/game/rules/Board.h"
#include "protocol/battle/Forward.h"

// The things of a board as messages describe them.
namespace Practice::Game {

namespace Wire = Common::Protocol::Battle;

Wire::TeamType ToWire(TeamType team);
// What is no place at all becomes (0, 0).
Vector2 FromWire(const Wire::Vector2& vector);

void Describe(Vector2 vector, Wire::Vector2* into);
void Describe(const Unit& unit, Wire::ArenaInfo_Monster* into);
void Describe(const Unit& unit, Wire::ShotResult_MonsterSyncInfo* into);
void Describe(const Wall& wall, Wire::ArenaInfo_Wall* into);
void Describe(const Board& board, Wire::ShotRemainTurn* into);
void Describe(const Board& board, Wire::ReviveRemainTurn* into);
// All but the room, the kind of match and the players' profiles.
void Describe(const Board& board, Wire::ArenaInfo* into);
void Describe(const Side& side, Wire::PlayerSyncInfo* into);
void Describe(TeamType team, const ManaChange& change, Wire::ChangeMp* into);

}
