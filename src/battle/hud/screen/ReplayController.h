#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace Engine {
class Button;
}

namespace UI2 {
class MessageBox;
}

namespace Hud {

// Pauses a replay, changes its speed, and asks the viewer who wants to leave.
class ReplayController final : public Engine::Component {
public:
    void OnFast();
    void OnPause();
    void OnPlay();
    void OnReturnLobby();

protected:
    void Started() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(ReplayController)

    void OnSetSpeedUp(float speed);

    Engine::Ref<Engine::Button> _returnButton;
    Engine::Ref<Engine::Button> _pauseButton;
    Engine::Ref<Engine::Button> _playButton;
    Engine::Ref<Engine::Button> _fastButton;
    std::vector<Engine::Ref<Engine::SceneObject>> _speedDots;

    size_t _index = 0; // of the speed
    Engine::Ref<UI2::MessageBox> _messageBox;
};

}
