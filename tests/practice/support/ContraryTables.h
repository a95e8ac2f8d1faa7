#pragma once

#include "tests/support/MemoryBundles.h"

// Tables that are as sound as the game's, and in which all differs that coincides there: a monster looks
// different in each role, summoners show their own emotions, and whoever fires a beam returns to its place.
//
//     LoadGameData(Contrary::Files());
namespace Practice::Game::Contrary {

// With the cards of the cardless kinds.
MemoryBundles::Files Files();

}
