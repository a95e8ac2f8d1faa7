#pragma once

#include <string>

// What the lobby's frame and its tabs agree on.
namespace UI2::Lobby {

enum class SceneName : int;

inline constexpr int TabCount = 5;
// The tabs stand side by side in the world, with the middle of the screen at the height 0.
inline constexpr float LayoutUnitsPerWorldUnit = 4.3f;

// "Shop": what a tab's scene and the root of that scene are called.
std::string NameOfTab(SceneName tab);
// "scene/shop:Shop"
std::string PathOfTabScene(const std::string& name);

}
