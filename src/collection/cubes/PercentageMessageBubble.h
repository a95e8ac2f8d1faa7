#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
}

namespace UI2 {

// A bubble with a link to the page that publishes a cube's chances. Any touch closes it.
class PercentageMessageBubble final : public Engine::Component {
protected:
    void Started() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(PercentageMessageBubble)

    Engine::Ref<Engine::Button> _showButton;
    Engine::Ref<Engine::Button> _linkButton;
    Engine::Ref<Engine::SceneObject> _message;
    std::string _url; // a text key
};

}
