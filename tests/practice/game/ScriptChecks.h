#pragma once

#include "practice/game/rules/Turns.h"

namespace Practice::Game {

// Plays the script as a client would, by a model of its own, on the board as it was before the shot. Fails
// the test where a client would hang, jump, or end with other hit points than the script's last word.
void ExpectPlayable(const Board& before, const Wire::ShotResult& script);

int LastFrameOf(const Wire::ShotResult& script);

}
