#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

// A bubble that its owner shows and any touch dismisses.
class TipMessage final : public Engine::Component {
public:
    Engine::Signal<> OnHide;

    // An empty message leaves the text as it is.
    void OnShow(std::string message);
    // Lets go of its listeners and widgets.
    void Release();

protected:
    void Started() override;
    void Destroyed() override { Release(); }

private:
    DESCRIBED_FIELDS(TipMessage)

    void Dismissed();

    Engine::Ref<Engine::SceneObject> _messageBubble;
    Engine::Ref<Engine::Text> _textFeild;
    Engine::Ref<Engine::Button> _button; // hidden while the bubble shows; may be absent
    float _bottomPadding = 60;
};

}
