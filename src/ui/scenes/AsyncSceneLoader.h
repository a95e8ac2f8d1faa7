#pragma once

#include "foundation/core/SingletonComponent.h"
#include "ui/loading/BusyPanel.h"

namespace Engine {
class Camera;
}
namespace UI2 {
class LoadingWnd;
}

namespace App {

// Changes the loaded scenes behind the loading window. The new ones are loaded side by side and appear in one
// frame; the window stays until whoever entered them says that they are ready to be seen.
class AsyncSceneLoader final : public Foundation::SingletonComponent<AsyncSceneLoader> {
public:
    static constexpr const char* START_SCENE_NAME = "NewTitleScene";

    // `callBack` runs once, when all have arrived; the last to arrive is the active scene.
    void Do(std::vector<std::string> subSceneNames, std::string mainSceneName, Engine::Action<> callBack);
    // The title in place of everything, without the window.
    void LoadStartScene();
    // Gives up the load in hand, if there is one, and takes the window away.
    void Abandon();

    bool DisableLoadingScene = false; // true lowers the window
    float MaxAutoProgress = 1;        // how far the loader itself moves the bar

protected:
    void Init() override {}

private:
    void Run(Engine::Routine routine);
    void Stop();

    Engine::Routine Load();
    Engine::Routine LoadTitle();
    static Engine::Routine UnloadOldScenes();
    void OnSceneLoaded(Engine::Ref<Engine::Scene> scene);
    void OnAllScenesLoaded();
    Engine::Routine WaitForDisable();

    void HideMainCamera();
    void RestoreMainCamera();
    UI2::LoadingWnd& Window();

    std::vector<std::string> _subSceneNames;
    std::string _mainSceneName;
    Engine::Action<> _callBack;
    std::vector<std::shared_ptr<Engine::SceneLoad>> _loads;
    size_t _loadCount = 0;
    Engine::RoutineHandle _routine;
    Engine::Ref<UI2::LoadingWnd> _window;
    UI2::BusyPanel _cover; // over the popups of the old scenes, which lie above the window

    Engine::Ref<Engine::Camera> _hiddenCamera;
    uint32_t _savedCullingMask = 0;
};

}
