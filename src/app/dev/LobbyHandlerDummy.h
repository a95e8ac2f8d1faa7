#pragma once

#include "engine/routine/Routine.h"
#include "online/requests/AbstractLobbyHandler.h"

namespace Lobby {
struct LoginInfoModel;
}

namespace Dev {

// On the game manager's object in place of the real handler, it opens the lobby for a made-up player. No
// request leaves the device, and none is ever answered.
class LobbyHandlerDummy : public Lobby::AbstractLobbyHandler {
public:
    static std::shared_ptr<Lobby::LoginInfoModel> GenerateDummyLoginInfo();

    void EnterLobby() override;
    int Send(const char* path, Lobby::Gate gate, Lobby::MessageData body,
             Foundation::PathVariables variables) override;

private:
    Engine::Routine RequestPlayerInfoWhenLobbySceneLoadComplete();
    Engine::Routine ShowLobbyOrStageReconnect();
    static void ShowLobbyPostProcess();
};

}
