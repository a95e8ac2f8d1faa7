#pragma once

#include "foundation/shared/Types.h"

namespace Battle {

class ArenaEntity;

// Whether the fallen monsters of a side come back. The screen hears it too.
void SwitchRevival(const ArenaEntity& arena, Common::Types::TeamType team, bool enable);

}
