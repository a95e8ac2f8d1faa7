#pragma once

#include "engine/base/Action.h"

#include <string>

// The ways out of a battle that cannot begin or go on. The lobby will not lead back into it.
namespace Net::LeaveBattle {

void AtOnce();
// Once the player has read why. `beforeLeaving` runs then.
void WithBox(const std::string& textKey, const Engine::Action<>& beforeLeaving = {});
void Disconnected();

}
