#pragma once

namespace Battle {

// A minute into a shot, and no real one lasts a third of that. The turn waits for whoever moves or acts, so
// what a script puts beyond it is not waited for.
inline constexpr int LastFrameOfAShot = 3600;

}
