#pragma once

#include "engine/base/Ref.h"

namespace Battle {

class Actor;

// Nobody but the player waits for this battle's server: a stage, or a match against the computer. So it
// stands still while they are away, and can begin anew.
bool IsPlayedAlone();

// Whether the player picks, aims and chooses skills while this one is to shoot: with both sides in a single
// match, with neither in a replay. Nobody may be on turn yet.
bool IsMovedByPlayer(Engine::Ref<Actor> shooter);

}
