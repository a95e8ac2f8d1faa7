/*
 * Gives each layer name a bit in one shared list that only grows, and turns sets of names into
 * masks and back into text. Index is what adds names, and Mask and the text reader go through it,
 * so the first mention of a layer registers it.
 */
#include "engine/scene/Layers.h"

#include "engine/base/Errors.h"
#include "engine/base/Split.h"
#include "engine/scene/SceneObject.h"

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
    // A mask has one bit for each name, so a 33rd would have none.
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

void Replace(SceneObject& object, int from, int to) {
    if (object.Layer() == from)
        object.SetLayer(to);
    for (const auto& child : object.ChildList())
        Replace(*child, from, to);
}

}

namespace Engine {

void TextForm<LayerSet>::Read(LayerSet& value, std::string_view text) {
    value.Mask = 0;
    // Words apply from left to right: "All -UI" sets every bit, then clears one, while "-UI All"
    // ends with every bit set.
    for (const std::string_view name : Words(text))
        if (name.starts_with('-')) // "All -UI"
            value.Mask &= ~Layers::Mask({name.substr(1)});
        else
            value.Mask |= name == "All" ? Layers::All : Layers::Mask({name});
}

std::string TextForm<LayerSet>::Write(const LayerSet& value) {
    if (value.Mask == Layers::All)
        return "All";
    std::string text;
    for (size_t i = 0; i < Layers::Names().size(); ++i)
        if ((value.Mask >> i & 1u) != 0)
            text += (text.empty() ? "" : " ") + Layers::Names()[i];
    return text;
}

}
