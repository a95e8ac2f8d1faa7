/*
 * Gives float checks, rounding to int and random floats, the latter drawn as one of 2^24 equal
 * steps and then scaled.
 */
#include "foundation/shared/Math.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <cmath>
#include <limits>

namespace Common::Utility::Math {

bool IsValid(float x) {
    return std::isfinite(x);
}

int RoundToInt(float x) {
    const double rounded = std::nearbyint(static_cast<double>(x));
    // Negated so that NaN, which fails both comparisons, throws too. In double the limits of int
    // are exact.
    if (!(rounded >= std::numeric_limits<int>::min() && rounded <= std::numeric_limits<int>::max()))
        throw Engine::OverflowError(fmt::format("{} cannot be rounded to a whole number", x));
    return static_cast<int>(rounded);
}

float GetRandom(float min, float max) {
    // The engine's own fraction may be 1. A float holds each of these steps exactly.
    constexpr int steps = 1 << 24;
    return min + (max - min) * (static_cast<float>(Engine::Random::Int(0, steps)) / steps);
}

}
