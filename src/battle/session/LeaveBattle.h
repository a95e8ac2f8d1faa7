#pragma once

#include "engine/base/Action.h"

#include <string>

// The ways out of a battle that cannot begin or go on. Each ends the connection first, so that nothing more
// comes of it. The lobby will not lead back into the battle.
namespace Net::LeaveBattle {

void AtOnce();
// Once the player has read why. `beforeLeaving` runs then.
void WithBox(const std::string& textKey, const Engine::Action<>& beforeLeaving = {});
void Disconnected();

// The server no longer knows the player's place in it. After a box a stage begins once more; for a match the
// lobby looks whether it still runs.
void ToEnterAnew();

// The arena no longer follows the server. A match comes back as after a restart of the app, all of it; if
// that has not helped before, it is given up.
void ToCatchUpAnew();

}
