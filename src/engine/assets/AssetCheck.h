#pragma once

namespace Engine {

class Bundle;

// Reads all that a bundle holds and builds its templates and scenes without running them, so that every
// mistake is reported (see Mistakes.h) before a player meets it.
void CheckAssets(Bundle& bundle);

}
