#pragma once

#include "engine/scene/Component.h"

namespace UI2::Lobby {

// On the lobby's root; its children are the pages.
class LobbySceneLoader final : public Engine::Component {
public:
    // Starts the pages' managers; later calls do nothing.
    void InitLobbyManager();

private:
    bool _isInit = false;
};

}
