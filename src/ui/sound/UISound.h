#pragma once

#include <functional>
#include <string>

// The sounds of screens: clicks, popups, pages. They belong to no place in the world.
namespace UI2::UISound {

// Those that every screen shares; the game data names their files.
enum class SoundType { CommonButtonDown, CommonPopupShow, CommonPopupHide, CommonPageSlide };

// Silent while the game data is not loaded.
void Play(SoundType type);
// Any sound of the bundles, once. An empty path is silence. Gives the serial by which the effect manager
// stops it; 0 when nothing plays, and before that manager is there.
int Play(const std::string& path);

// Takes over the playing, when it is set: for the manager of the battle's effects, which also knows at what
// speed sounds run.
inline std::function<int(const std::string& path)> Player;

}
