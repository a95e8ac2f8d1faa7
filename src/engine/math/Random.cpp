/*
 * Draws random numbers, with Fraction as the one place they come from: the others scale its
 * result, so a source that is set steers them all.
 */
#include "engine/math/Random.h"

#include <glm/gtc/constants.hpp>

#include <algorithm>
#include <cmath>
#include <random>

namespace Engine::Random {
namespace {

std::mt19937& Generator() {
    static std::mt19937 generator(std::random_device{}());
    return generator;
}

Source ownSource;

}

void Seed(uint32_t seed) {
    Generator().seed(seed);
}
void SetSource(Source source) {
    ownSource = std::move(source);
}

double Fraction() {
    return ownSource ? ownSource() : Generator()() / double{std::mt19937::max()};
}

int Int(int from, int end) {
    // In 64 bits, as the span of two ints can overflow an int.
    const int64_t count = int64_t{end} - from;
    const auto step = static_cast<int64_t>(Fraction() * static_cast<double>(count));
    // Fraction can give 1: Int(0, 6) then has step 6, clamped to 5.
    return static_cast<int>(from + std::clamp<int64_t>(step, 0, std::max<int64_t>(count - 1, 0)));
}

float Float(float from, float to) {
    return static_cast<float>(from + (double{to} - from) * Fraction());
}

glm::vec2 InCircle() {
    const double angle = Fraction() * glm::two_pi<double>();
    // The root spreads points evenly by area.
    const double distance = std::sqrt(Fraction());
    return glm::vec2(std::cos(angle) * distance, std::sin(angle) * distance);
}

}
