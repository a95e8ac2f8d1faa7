#pragma once

#include <cstddef>
#include <utility>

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
// From 0 to `count` - 1.
size_t GetRandomIndex(size_t count);

// In place; every order is as likely as any other.
template <class List>
void Shuffle(List& list) {
    for (size_t i = 0; i < list.size(); ++i)
        std::swap(list[i], list[i + GetRandomIndex(list.size() - i)]);
}

}
