#pragma once

#include "engine/scene/Component.h"

namespace Lobby {

// What loads the lobby's tabs, as the entry sees it. It is looked for in the loaded scenes.
class ILobbyTabs : public Engine::Component {
public:
    virtual bool IsLoadComplete() const = 0;
    // The player's data are there: starts the tabs' managers. Later calls do nothing.
    virtual void InitLobbyManager() = 0;
};

}
