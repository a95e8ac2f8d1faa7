#include "foundation/shared/Math.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <chrono>
#include <cmath>
#include <limits>
#include <random>

namespace Common::Utility::Math {
namespace {

std::mt19937& Generator() {
    static std::mt19937 generator([] {
        const auto now = std::chrono::system_clock::now().time_since_epoch();
        return static_cast<uint32_t>(std::chrono::floor<std::chrono::seconds>(now).count() % 60);
    }());
    return generator;
}

}

bool IsValid(float x) {
    return std::isfinite(x);
}

int RoundToInt(float x) {
    const double rounded = std::nearbyint(static_cast<double>(x));
    if (!(rounded >= std::numeric_limits<int>::min() && rounded <= std::numeric_limits<int>::max()))
        throw Engine::OverflowError(fmt::format("{} cannot be rounded to a whole number", x));
    return static_cast<int>(rounded);
}

float GetRandom(float min, float max) {
    return min + (max - min) * std::generate_canonical<float, 24>(Generator());
}

size_t GetRandomIndex(size_t count) {
    return std::uniform_int_distribution<size_t>(0, count - 1)(Generator());
}

}
