#pragma once

#include "foundation/shared/Types.h"

namespace UI2 {

// A cube as rewards and products name one: a fixed cube, or else a grade and a level.
struct RewardCube {
    Common::Types::ConsumeGrade Grade{};
    int Level = 0;
    Common::Types::CubeType Type{};
    int FixedCubeId = 0;
    int Count = 1;
    int GroupLeagueTier = 0; // of the league that pays it, whose mark it bears

    // How its cell behaves.
    bool IsPreviewed = false; // a fixed cube that opens as no cube of the tables is shown as its first card
    bool AddsButton = false;  // also to a cell that has none
    bool OpensTooltip = true;
};

}
