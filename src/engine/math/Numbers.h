#pragma once

#include <cmath>

// What glm and the standard library leave open. NaN goes through all of these, so that callers can test for
// it.
namespace Engine {

constexpr float Clamp01(float value) {
    return value < 0 ? 0 : value > 1 ? 1 : value;
}

// From a to b; t is clamped.
template <class T>
constexpr T Lerp(const T& a, const T& b, float t) {
    return a + (b - a) * Clamp01(t);
}

// A half goes to the even neighbour: 2.5 becomes 2, 3.5 becomes 4.
inline float RoundToEven(float value) {
    return std::nearbyint(value);
}
// For numbers that players read: 2.5 becomes 3, -2.5 becomes -3.
inline float RoundAwayFromZero(float value) {
    return std::round(value);
}

// The same but for what calculating leaves behind: one part in a million.
bool IsNear(float a, float b);
inline bool IsNear(float a, float b, float tolerance) {
    return std::abs(a - b) <= tolerance;
}

// Smooth and random-looking, from -1 to 1, always the same for the same place; 0 at whole numbers. For shakes
// and wobbles.
float Noise(float place);

}
