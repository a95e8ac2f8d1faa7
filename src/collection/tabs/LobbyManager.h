#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace UI2::Lobby::Manager {

// The base of what controls one tab of the lobby. It sits on the root of the tab's scene.
class LobbyManager : public Engine::Component {
public:
    // Once, when the player's data are there.
    virtual void OnInit() {}

protected:
    // Covers the tab with a copy of that template, for a player whom no lesson has led there yet.
    void Lock(const std::string& cover);
    void Unlock();

private:
    Engine::Ref<Engine::SceneObject> _cover;
};

}
