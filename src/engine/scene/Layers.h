#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

class SceneObject;

// A mask as a described field. Files name the layers: "Default Stage", "All", or nothing.
struct LayerSet {
    uint32_t Mask = ~0u;
};
template <class T>
struct TextForm;
template <>
struct TextForm<LayerSet> {
    static void Read(LayerSet& value, std::string_view text);
    static std::string Write(const LayerSet& value);
};

}

// Objects lie on named layers, so that cameras and physics queries can pick some. Up to 32 names; the first
// to be used is "Default", which every object starts on.
namespace Engine::Layers {

int Index(std::string_view name);
std::string_view Name(int index);
uint32_t Mask(std::initializer_list<std::string_view> names);
inline constexpr uint32_t All = ~0u;

// Moves the object and all below it from one layer to another; those on other layers stay.
void Replace(SceneObject& object, int from, int to);

}
