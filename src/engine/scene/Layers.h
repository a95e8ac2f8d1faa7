#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

// Objects lie on named layers, so that cameras and physics queries can pick some. Up to 32 names; the first
// to be used is "Default", which every object starts on.
namespace Engine::Layers {

int Index(std::string_view name);
std::string_view Name(int index);
uint32_t Mask(std::initializer_list<std::string_view> names);
inline constexpr uint32_t All = ~0u;

}
