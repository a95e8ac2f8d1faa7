#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Engine {
class Button;
}

namespace UI2::Lobby {

// A switch of the options: two buttons with their labels, of which one is there at a time. Unlike a Toggle it
// tells only of what the player does.
class ToggleButtonUI final : public Engine::Component {
public:
    Engine::Signal<bool> OnButtonClick; // with the new state

    void SetOn(bool isOn);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ToggleButtonUI)

    void Turn();

    Engine::Ref<Engine::Button> _onButton;
    Engine::Ref<Engine::Button> _offButton;
    bool _isOn = false;
};

}
