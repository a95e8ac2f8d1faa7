#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {
class Text;
}

namespace Hud {

// A stage's own words in the middle of the screen.
class ScreenText final : public Engine::Component {
public:
    void Show(std::string text);

private:
    DESCRIBED_FIELDS(ScreenText)

    Engine::Ref<Engine::Text> _text;
};

}
