#pragma once

#include "engine/base/Action.h"

#include <string>

// The ways out of a battle that cannot begin or go on. Each ends the connection first, so that nothing more
// comes of it.
namespace Net::LeaveBattle {

// For good: the lobby does not look whether the battle still runs.
void AtOnce();
// The lobby looks whether it still runs, and leads back.
void ForNow();
// Once the player has read why. `beforeLeaving` runs then.
void WithBox(const std::string& textKey, const Engine::Action<>& beforeLeaving = {});
void Disconnected();

// The server no longer knows the player's place in it. After a box a stage begins once more; for a match the
// lobby looks whether it still runs.
void ToEnterAnew();

// A message is missing, and the arena no longer follows the server. A match comes back as after a restart of
// the app, all of it; one in which the next is missing before anything has begun is given up.
void ToCatchUpAnew();
// Something has begun since, or another match.
void ForgetGap();

}
