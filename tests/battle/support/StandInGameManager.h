/*
 * Lets a test choose the game context and see which contexts were asked for, without any loading.
 * The test sets Context to what it wants reported; a load request leaves Context as it is and only
 * adds an entry to Loaded.
 */
#pragma once

#include "online/player/UserConfig.h"
#include "services/IGameManager.h"

// The game manager of a test that has no shell. It carries the user's settings, and notes where it is sent.
class StandInGameManager final : public App::IGameManager {
public:
    static Engine::Ref<StandInGameManager> Create() {
        const auto object = Engine::SceneObject::Create("GameManager");
        object->SurviveSceneLoads();
        // The settings sit on the same object as the manager, so both outlive a change of scene.
        object->Add<Lobby::UserConfig>();
        return object->Add<StandInGameManager>();
    }

    App::GameContextType Context = App::GameContextType::MatchGame;
    std::vector<App::GameContextType> Loaded;

    App::GameContextType CurrentContextType() const override { return Context; }
    App::GameContextType PrevContextType() const override { return App::GameContextType::Lobby; }
    bool IsLoading() const override { return false; }
    void LoadGameContext(App::GameContextType type) override { Loaded.push_back(type); }
    void SetArenaContextMainScene(const std::string& sceneName) override {}
    // Shows up in Loaded as a Lobby entry, just like a direct request for the lobby.
    void EndGame() override { LoadGameContext(App::GameContextType::Lobby); }
    void Restart() override {}
    bool IsConnected() const override { return true; }
    Engine::Task<> RefreshConnection() override { return Engine::CompletedTask(); }
    Engine::Task<> Disconnect() override { return Engine::CompletedTask(); }

protected:
    void Created() override { _instance = this; }
};
