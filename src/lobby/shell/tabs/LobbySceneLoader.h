#pragma once

#include "online/requests/ILobbyTabs.h"

namespace Engine {
class Scene;
class SceneLoad;
}

namespace UI2::Lobby {

// On the lobby's root: loads the scenes of the tabs and makes their roots its children.
class LobbySceneLoader final : public ::Lobby::ILobbyTabs {
public:
    bool IsLoadComplete() const override { return _isLoadComplete; }
    void InitLobbyManager() override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(LobbySceneLoader)

    void Adopt(Engine::Ref<Engine::Scene> scene);
    void CountLoad();

    std::vector<std::string> _sceneNames{"Deck", "Expedition", "Battle", "Shop", "Social"};
    std::vector<Engine::Ref<Engine::SceneObject>> _lobbyContents; // in the order of their coming
    std::vector<std::shared_ptr<Engine::SceneLoad>> _loads;
    int _operationCount = 0;
    bool _isLoadComplete = false;
    bool _isInit = false;
};

}
