#pragma once

#include "practice/game/rules/Board.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/AddBuffInfo.pb.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "protocol/battle/SnappingResult.pb.h"

// All that happens to a board in a battle. Each changes the board and gives what the clients are to be told;
// none needs a socket or a clock.
//
//     const TurnStart start = BeginTurn(board);
//     const Wire::ShotResult result = PlayShot(board, shotInfo);
namespace Practice::Game {

namespace Wire = Common::Protocol::Battle;

struct TurnStart {
    Wire::BeginNextTurn Begin; // without its time
    // To follow it, where they hold anything.
    Wire::SnappingResult Snapping;
    Wire::AddBuffInfo Buffs;
};

// Revives, counts down, pays mana and parts bodies that overlap. A skipped turn is over with this.
TurnStart BeginTurn(Board& board);
void PayMana(Board& board); // what the side on turn gets as its turn begins
// Makes sure that a monster of the side on turn may shoot, if any lives, and picks the first that may.
void PickShooter(Board& board);

// Whether it is a living monster of the side on turn, and need not wait.
bool CanShoot(const Board& board, int serial);
// To the end of the turn. Skills that cannot be paid are left out. Throws for a monster that cannot shoot.
Wire::ShotResult PlayShot(Board& board, const Wire::ShotInfo& request);

// Whether the side on turn holds the skill and can pay for it now.
bool CanUseSkill(const Board& board, int id);
// A refusal has the skill id 0, and changes nothing.
Wire::ActiveInstanceSkillResult UseInstantSkill(Board& board, const Wire::ActiveInstanceSkill& request);

}
