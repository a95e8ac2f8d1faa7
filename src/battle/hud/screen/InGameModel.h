#pragma once

#include "foundation/shared/Types.h"

namespace Hud {

// What the parts of the battle screen share, for the whole run.
struct InGameModel {
    static InGameModel& Instance();

    Common::Types::ArenaMissionType ArenaMissionType{}; // of the present battle
};

}
