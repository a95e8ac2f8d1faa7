#pragma once

#include "foundation/shared/Types.h"

namespace Battle {

// Who an actor is.
struct ActorBaseInfo {
    int Serial = 0;
    int Id = 0;
    int Level = 0;
    bool IsMono = false; // its numbers are those of the single-player missions
    Common::Types::TeamType Team{};
};

}
