#pragma once

#include "battle/core/actors/ActorMakers.h"

namespace Actions {

// Makes each action of an actor by the name of its record's class. The maker of aiming is left empty.
Battle::ActorMakers ActionMakers();

}
