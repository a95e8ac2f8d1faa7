#pragma once

#include "engine/scene/Component.h"

namespace UI2::Lobby::Manager {

// The base of what controls one tab of the lobby. It sits on the root of the tab's scene.
class LobbyManager : public Engine::Component {
public:
    // Once, when the player's data are there.
    virtual void OnInit() {}
};

}
