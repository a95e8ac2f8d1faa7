#pragma once

#include "engine/scene/Component.h"

namespace UI2::Lobby {

// The base of what controls one page of the lobby.
class LobbyManager : public Engine::Component {
public:
    // Once, when the player's data are there.
    virtual void OnInit() {}
};

}
