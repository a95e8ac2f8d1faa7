#pragma once

#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

// The side from which the player looks. White sees the arena turned half about the vertical through its
// middle, so that each player has their own summoner at the bottom.
namespace Presentation::Viewer {

bool IsOn(Common::Types::TeamType team);
inline bool IsWhite() {
    return IsOn(Common::Types::TeamType::White);
}

inline glm::vec3 Mirrored(glm::vec3 position) {
    return {-position.x, position.y, -position.z};
}

}
