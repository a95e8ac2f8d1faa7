#pragma once

#include <glm/vec3.hpp>

// From where the player looks. White sees the arena turned half about the vertical through its middle, so
// that each player has their own summoner at the bottom.
namespace Presentation::Viewer {

bool IsWhite();

inline glm::vec3 Mirrored(glm::vec3 position) {
    return {-position.x, position.y, -position.z};
}

}
