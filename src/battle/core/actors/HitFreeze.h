#pragma once

#include "battle/core/actors/ActorBase.h"

namespace Battle {

// Stops both sides of a hit for a moment, or only the one that the record names. The record and the defender
// may be none.
void FreezeSidesOf(const ActorBase::FreezeInfo& freeze, Actor& attacker, Engine::Ref<ActorBase> defender);

}
