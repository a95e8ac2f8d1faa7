#pragma once

#include "practice/lobby/world/Ledger.h"
#include "tests/support/MemoryBundles.h"

// The game's tables for a practice service in a test's process. They are its own, since the client loads its
// tables again in place, and writes into them.
const Practice::Service::GameData& ServiceData();
// Others than the game's, for one test. `changes` are those of LoadGameData.
std::unique_ptr<const Practice::Service::GameData> ServiceDataWith(const MemoryBundles::Files& changes);
