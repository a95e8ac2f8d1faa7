#pragma once

#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/ActionControllers.h"
#include "practice/game/rules/Numbers.h"

// That of the client for what the server calls by its family.
inline Battle::ActionController& ActionControllerOf(const Battle::Actor& monster,
                                                    Practice::Game::ActionFamily family) {
    if (family == Practice::Game::ActionFamily::Combo)
        return *monster.ComboActionController();
    if (family == Practice::Game::ActionFamily::Sling)
        return *monster.SlingActionController();
    return *monster.AutoActionController();
}
