#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace Engine {
class FadeGroup;
class Text;
}

namespace Hud {

// A line that floats up and goes by itself.
class ErrorMessage final : public Engine::Component {
public:
    // A new one with every call.
    static Engine::Ref<ErrorMessage> Instance();
    void OnShow(std::string text);

private:
    DESCRIBED_FIELDS(ErrorMessage)

    Engine::Ref<Engine::FadeGroup> _message;
    Engine::Ref<Engine::Text> _textField;
};

}
