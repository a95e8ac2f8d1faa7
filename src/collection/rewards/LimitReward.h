#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// A line that tells of a limit on rewards, with a bubble that explains it.
class LimitReward final : public Engine::Component {
public:
    void OnShow(std::string text, std::string bubbleMessage);

private:
    DESCRIBED_FIELDS(LimitReward)

    void ShowBubble();

    Engine::Ref<Engine::SceneObject> _infoBubble;
    Engine::Ref<Engine::Text> _infoBubbleText;
    Engine::Ref<Engine::Text> _infoText;
    Engine::Ref<Engine::Button> _infoButton;
};

}
