#pragma once

#include "foundation/shared/Vector2.h"

namespace Common::Logic {

enum class Space { Local, World };

// Where something stands in the arena and where it looks.
class Transform {
public:
    Vector2 Position;
    Vector2 Direction;

    // Along the direction.
    void Translate(float distance);
    // `Local` moves as seen by whoever looks along the direction.
    void Translate(const Vector2& moveVector, Space axis);
};

}
