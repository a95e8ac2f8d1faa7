#pragma once

#include "engine/routine/Routine.h"

// For "client --battle": the quickest way to try a change to the battle.
namespace Dev::QuickBattle {

// As soon as the player is in the lobby, asks for a rated match against the computer. The lobby hears the
// answer and leads them in.
Engine::Routine Enter();

}
