#pragma once

#include "foundation/shared/Types.h"
#include "foundation/shared/Vector2.h"

#include <string>

namespace Common::StaticData {

// A box on the floor of the arena that monsters rebound from.
struct WallInfo {
    Types::WallType Type = Types::WallType::Undefined;
    Logic::Vector2 Position; // of its middle
    Logic::Vector2 HalfExtents;
    std::string ModelPath; // of its tiles; a wall without them is not drawn
};

}
