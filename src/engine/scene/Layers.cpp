#include "engine/scene/Layers.h"

#include "engine/base/Errors.h"

#include <algorithm>
#include <string>
#include <vector>

namespace Engine::Layers {
namespace {

std::vector<std::string>& Names() {
    static std::vector<std::string> names = {"Default"};
    return names;
}

}

int Index(std::string_view name) {
    auto& names = Names();
    const auto found = std::ranges::find(names, name);
    if (found != names.end())
        return static_cast<int>(found - names.begin());
    if (names.size() == 32)
        throw InvalidOperationError("There are 32 layers already, none is left for " + std::string(name));
    names.emplace_back(name);
    return static_cast<int>(names.size()) - 1;
}

std::string_view Name(int index) {
    return Names().at(static_cast<size_t>(index));
}

uint32_t Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (const std::string_view name : names)
        mask |= 1u << Index(name);
    return mask;
}

}
