#pragma once

#include "foundation/shared/Types.h"

namespace Battle {

// One skill of a side's deck.
struct SkillLevelInfo {
    Common::Types::TeamType Team{};
    int Id = 0;
    int Level = 0;

    Common::Types::TeamType GetTeam() const { return Team; }
};

}
