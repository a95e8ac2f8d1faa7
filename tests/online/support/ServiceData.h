#pragma once

#include "practice/lobby/world/Ledger.h"

// The game's tables for a practice service in a test's process. They are its own, since the client loads its
// tables again in place, and writes into them.
const Practice::Service::GameData& ServiceData();
