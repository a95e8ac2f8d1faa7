#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {
class SceneObject;
}

namespace Hud {

// Writes a number into a row of pictures, a sprite a digit; the row gets more pictures when it needs them.
// The sprites are named by `spritePrefix` and the digit.
void ShowDigits(Engine::SceneObject& row, std::string_view spritePrefix, int64_t number);
void HideDigits(Engine::SceneObject& row);

}
