#pragma once

#include "practice/game/rules/Shot.h"

namespace Practice::Game {

// What follows when all is calm, in the order in which the clients show it: the skills that act between
// turns, the running out of buffs and skills, the defenders' deaths, their summoner's strike, the attackers'
// deaths, and last the state of everyone.
void EndTurn(Shot& shot);

}
