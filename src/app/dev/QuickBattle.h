#pragma once

#include "engine/routine/Routine.h"

// For "client --battle": the quickest way to try a change to the battle.
namespace Dev::QuickBattle {

// As soon as the player is in the lobby, takes them into the easy match against the computer.
Engine::Routine Enter();

}
