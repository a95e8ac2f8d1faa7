/*
 * Takes the game manager's place by recording requests instead of carrying them out. Create makes
 * the object, and Created publishes the component as the instance. Loaded, Restarts and the public
 * state fields are there for a test to set or read.
 */
#pragma once

#include "services/IGameManager.h"
#include "ui/popups/BackButtonController.h"

// The game manager of a test that has no shell, with the back key on its object. It notes where it is sent,
// and stays where it is.
class StandInGameManager : public App::IGameManager {
public:
    // T may be a class derived from this one, for a test that needs to override more.
    template <class T = StandInGameManager>
    static Engine::Ref<T> Create() {
        const auto object = Engine::SceneObject::Create("GameManager");
        object->SurviveSceneLoads();
        object->Add<UI2::BackButtonController>()->Init();
        return object->Add<T>();
    }

    App::GameContextType Context = App::GameContextType::MatchGame;
    App::GameContextType Previous = App::GameContextType::Lobby;
    std::vector<App::GameContextType> Loaded;
    bool Loading = false;
    int Restarts = 0;
    std::function<void()> WhenDisconnected;

    App::GameContextType CurrentContextType() const override { return Context; }
    App::GameContextType PrevContextType() const override { return Previous; }
    bool IsLoading() const override { return Loading; }
    // Context stays as it was: a test reads the wish from Loaded, where EndGame also leaves a
    // Lobby entry.
    void LoadGameContext(App::GameContextType type) override { Loaded.push_back(type); }
    void SetArenaContextMainScene(const std::string& sceneName) override {}
    void EndGame() override { LoadGameContext(App::GameContextType::Lobby); }
    void Restart() override { ++Restarts; }
    bool IsConnected() const override { return true; }
    Engine::Task<> RefreshConnection() override { return Engine::CompletedTask(); }
    // The callback has run by the time the finished task is returned. It may be left empty, and
    // IsConnected stays true afterwards.
    Engine::Task<> Disconnect() override {
        if (WhenDisconnected)
            WhenDisconnected();
        return Engine::CompletedTask();
    }

protected:
    void Created() override { _instance = this; }
};
