/*
 * Compares floats with a tolerance and makes repeatable noise by blending the slopes of
 * neighbouring whole numbers.
 */
#include "engine/math/Numbers.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Engine {

bool IsNear(float a, float b) {
    // Near 0 a relative tolerance shrinks to nothing, so this one takes over.
    const float least = std::numeric_limits<float>::epsilon() * 8;
    return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), least);
}

namespace {

// The slope at a whole number, -1 to 1.
float SlopeAt(int32_t whole) {
    uint32_t bits = static_cast<uint32_t>(whole) * 0x9E3779B1u;
    bits = (bits ^ bits >> 15) * 0x85EBCA6Bu;
    bits ^= bits >> 13;
    return static_cast<float>(bits & 0xFFFF) / 32767.5f - 1;
}

}

float Noise(float place) {
    const float whole = std::floor(place);
    const float t = place - whole;
    // Keeps the index well inside the range of int32_t.
    const auto index = static_cast<int32_t>(std::fmod(whole, 65536.f));
    const float before = SlopeAt(index) * t;
    const float after = SlopeAt(index + 1) * (t - 1);
    // Level at both ends, so cells join smoothly.
    const float blend = t * t * t * (t * (t * 6 - 15) + 10);
    return 2 * (before + (after - before) * blend);
}

}
