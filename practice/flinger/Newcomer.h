#pragma once

#include "engine/routine/Routine.h"

// A new player in the lobby, who learns it by pressing what its hands point at.
namespace Practice::Newcomer {

// Until the last lesson is over and the button of rated battles can be pressed. `look` is called before each
// press, and before a cube is opened. Whatever comes up beside the lessons is closed.
Engine::Routine FollowTheHands(std::function<void()> look);

}
