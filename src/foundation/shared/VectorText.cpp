/*
 * Reads and hashes a list of floats of whatever length the caller passes, so the vector types can
 * share it.
 */
#include "foundation/shared/VectorText.h"

#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"

#include <fmt/format.h>

#include <bit>

namespace Common::Logic {

void ReadVector(std::string_view text, std::initializer_list<float*> components) {
    std::string_view rest = text;
    if (rest.size() >= 2 && rest.starts_with('(') && rest.ends_with(')'))
        rest = rest.substr(1, rest.size() - 2);

    const std::vector<std::string_view> numbers = Engine::Split(rest, ',');
    // Counted before anything is written, so too short a text leaves the components untouched.
    if (numbers.size() < components.size())
        throw Engine::FormatError(fmt::format("\"{}\" has too few numbers for a vector", text));
    auto number = numbers.begin();
    for (float* component : components)
        *component = Engine::ParseFloat(*number++);
}

int HashVector(std::initializer_list<float> components) {
    // Unsigned, because the multiplication is meant to wrap around, which a signed int may not do.
    uint32_t hash = 0;
    // Adding 0 turns -0 into 0; their bits differ although they compare equal.
    for (const float component : components)
        hash = hash * 0x9E3779B1u + std::bit_cast<uint32_t>(component + 0.f);
    return static_cast<int>(hash);
}

}
