#pragma once

#include "tests/support/MemoryBundles.h"

// Tables that are as sound as the game's, and in which all differs that coincides there: a monster looks
// different in each role, summoners show their own emotions, whoever fires a beam returns to its place, and
// no action has its monster's number. A stage's stars are bound to more steps than the first. There are seven
// expeditions, no sounds for the screens, and the group league only gathers its players.
//
//     LoadGameData(Contrary::Files());
namespace Practice::Game::Contrary {

// With the cards of the cardless kinds.
MemoryBundles::Files Files();
// With the game's own cards alone, which have pictures.
MemoryBundles::Files LobbyFiles();

}
