#pragma once

#include "ui/scenes/AbstractSceneContext.h"

namespace Lobby {
class AbstractLobbyHandler;
}
namespace Social {
class ClanHandler;
}

namespace App {

class ServerSelector;

// The lobby: while it lasts, the request handlers hear the lobby service.
class LobbySceneContext final : public AbstractSceneContext {
public:
    // Without a selector nobody logs in; the clan handler may be absent.
    LobbySceneContext(std::string mainSceneName, Engine::Ref<Lobby::AbstractLobbyHandler> lobbyHandler,
                      Engine::Ref<Social::ClanHandler> clanHandler,
                      Engine::Ref<ServerSelector> serverSelector);

    void AllSceneLoadComplete() override;
    void EnterContext() override {}
    Engine::Task<> LeaveContext() override;
    Engine::Task<> Disconnect() override { return Engine::CompletedTask(); }
    void Update() override {}
    Engine::Task<> RefreshConnection() override { return Engine::CompletedTask(); }

private:
    void EnterLobby(std::string url, bool isSsl);
    void OnSessionExpire();
    static void OnCheckingServer();
    static void OnLostTrack();

    Engine::Ref<Lobby::AbstractLobbyHandler> _lobbyHandler;
    Engine::Ref<Social::ClanHandler> _clanHandler;
    const Engine::Ref<ServerSelector> _serverSelector;
    Engine::Ref<Engine::Object> _expiryBox;
};

}
