#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// An icon and a label, together as wide as they need to be: prices and rewards.
class IconTextFieldSort final : public Engine::Component {
public:
    // Either may be absent.
    Engine::Ref<Engine::Text> TextField;
    Engine::Ref<Engine::Picture> Icon;

    void OnSetText(std::string value);
    void OnSetIcon(std::shared_ptr<const Engine::Sprite> sprite, bool isShow);
    void OnSetTextColor(const Engine::Colour& color);
};

}
