#pragma once

#include "engine/math/Random.h"

namespace Common::Utility::Math {

// With the bounds in the wrong order, whatever is at or above `min` becomes `max`. NaN becomes `min`.
template <class T>
constexpr T Clamp(const T& value, const T& min, const T& max) {
    if (!(value >= min))
        return min;
    return value <= max ? value : max;
}

// Neither NaN nor infinite.
bool IsValid(float x);

// A half goes to the even neighbour: 2.5 becomes 2. OverflowError when the result is no int.
int RoundToInt(float x);

// From `min` up to, not including, `max`.
float GetRandom(float min, float max);

using Engine::Random::Shuffle;

}
