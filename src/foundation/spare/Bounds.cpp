/*
 * Keeps a rectangle between walls, each axis on its own, and tests or clamps points against it.
 */
#include "foundation/spare/Bounds.h"

namespace Common::Utility {

void Bounds::SetPosition(const Logic::Vector2& position, float offset) {
    // The first wall sets both sides, as the range starts inverted. Walls at -5 and 5 with offset
    // 0.5 leave -4.49 to 4.49.
    const auto widen = [offset](float& min, float& max, float wall) {
        if (wall < min)
            min = wall + offset + skinWidth;
        if (wall > max)
            max = wall - offset - skinWidth;
    };
    widen(_min.X, _max.X, position.X);
    widen(_min.Y, _max.Y, position.Y);
}

Logic::Vector2 Bounds::GetClampPosition(const Logic::Vector2& position, float size) const {
    const auto clamp = [size](float min, float max, float at) {
        // The upper side is tested first, so it wins where the room is too narrow for the size.
        if (max < at + size)
            return max - size;
        return min > at - size ? min + size : at;
    };
    return {clamp(_min.X, _max.X, position.X), clamp(_min.Y, _max.Y, position.Y)};
}

bool Bounds::Inner(const Logic::Vector2& position) const {
    return _min.X <= position.X && position.X <= _max.X && _min.Y <= position.Y && position.Y <= _max.Y;
}

}
