#pragma once

#include "engine/routine/Routine.h"

namespace UI2 {

// Most of what the first look at a screen costs are letters that nobody has seen yet. This draws those of the
// keyboard, one in a frame, while the lobby still loads.
Engine::Routine DrawLettersAhead();

}
