#include "foundation/shared/VectorText.h"

#include "engine/base/Errors.h"
#include "engine/reflect/TypeDescription.h"

#include <fmt/format.h>

#include <bit>

namespace Common::Logic {

void ReadVector(std::string_view text, std::initializer_list<float*> components) {
    std::string_view rest = text;
    if (rest.size() >= 2 && rest.starts_with('(') && rest.ends_with(')'))
        rest = rest.substr(1, rest.size() - 2);

    size_t missing = components.size();
    for (float* component : components) {
        const size_t comma = rest.find(',');
        *component = Engine::ParseFloat(rest.substr(0, comma));
        if (--missing > 0 && comma == std::string_view::npos)
            throw Engine::FormatError(fmt::format("\"{}\" has too few numbers for a vector", text));
        rest.remove_prefix(comma == std::string_view::npos ? rest.size() : comma + 1);
    }
}

int HashVector(std::initializer_list<float> components) {
    uint32_t hash = 0;
    for (const float component : components)
        hash = hash * 0x9E3779B1u + std::bit_cast<uint32_t>(component + 0.f);
    return static_cast<int>(hash);
}

}
