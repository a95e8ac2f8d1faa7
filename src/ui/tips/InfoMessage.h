#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// An info button with a bubble, which may hold a link to a web page.
class InfoMessage final : public Engine::Component {
public:
    // Opens the bubble, or closes it when it is open.
    void OnShow();
    void OnSetMessage(std::string text);

protected:
    void Started() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(InfoMessage)

    Engine::Ref<Engine::SceneObject> _messageBubble;
    Engine::Ref<Engine::Text> _textField;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Button> _linkButton; // may be absent
    std::string _url;                        // a text key: each language has its own page
};

}
