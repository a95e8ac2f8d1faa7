#pragma once

#include "online/requests/ILobbyTabs.h"

namespace UI2::Lobby {

// On the lobby's root; its children are the pages.
class LobbySceneLoader final : public ::Lobby::ILobbyTabs {
public:
    bool IsLoadComplete() const override { return true; }
    void InitLobbyManager() override;

private:
    bool _isInit = false;
};

}
