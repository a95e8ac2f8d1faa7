#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Task.h"

#include <string>
#include <vector>

namespace Engine {
class Scene;
}

namespace App {

class NoMainSceneException : public Engine::Error {
public:
    NoMainSceneException() : Error("") {}
};

// One mode of the running app with its scenes: the lobby, a battle, a replay. The game manager keeps one of
// each and loads, enters and leaves it again and again.
class AbstractSceneContext : public Engine::Object {
public:
    void SetMainScene(std::string name) { _mainSceneName = std::move(name); }
    // Loaded in this order, before the main scene.
    void AddSubScene(const std::vector<std::string>& names);

    // Behind the loading window, in place of all loaded scenes. Both throw NoMainSceneException.
    void DoLoadSceneAsync();
    // Without the window.
    void DoLoadScene();
    bool IsLoading() const { return _isLoading; }

    virtual bool IsConnected() const { return false; }
    // Must end with SetLoaded.
    virtual void AllSceneLoadComplete() = 0;
    virtual void EnterContext() = 0;
    // Nobody waits for it: the same context may be loading again before it ends. So it takes what belongs to
    // the old session out of the context before its first wait.
    virtual Engine::Task<> LeaveContext() = 0;
    virtual Engine::Task<> Disconnect() = 0;
    virtual void Update() = 0;
    virtual Engine::Task<> RefreshConnection() = 0;
    virtual void OnApplicationQuit() {}

protected:
    explicit AbstractSceneContext(std::string mainSceneName) : _mainSceneName(std::move(mainSceneName)) {}

    void SetLoaded() { _isLoading = false; }

private:
    void Enter();
    void OnSceneLoaded(Engine::Ref<Engine::Scene> scene);

    std::string _mainSceneName;
    std::vector<std::string> _subSceneNames;
    size_t _sceneLoadedCount = 0;
    bool _isLoading = false;
};

}
