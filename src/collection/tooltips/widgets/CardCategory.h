#pragma once

#include "engine/base/Ref.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// Names and pictures a monster's or a skill's category, which is given by the name of its value: "Attack".
void ShowCardCategory(Engine::Ref<Engine::Text> label, Engine::Ref<Engine::Picture> icon,
                      const std::string& category);

}
