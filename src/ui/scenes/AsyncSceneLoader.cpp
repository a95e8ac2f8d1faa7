/*
 * Swaps the loaded scenes for a new set, one routine at a time. Do stops what is running, raises
 * the window and runs Load, which unloads the old scenes, requests the new ones and activates the
 * held ones together. Scenes::Loaded drives OnSceneLoaded, whose last arrival runs the callback
 * and starts WaitForDisable. That routine polls DisableLoadingScene before it fades the window.
 * _routine holds the current stage, so that Stop can end it.
 */
#include "ui/scenes/AsyncSceneLoader.h"

#include "engine/world/Camera.h"
#include "foundation/core/CoroutineManager.h"
#include "services/BundleManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/loading/LoadingWnd.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace App {

using namespace Engine;
using Foundation::CoroutineManager;

namespace {

constexpr float progressAtStart = 0.1f;
constexpr float progressPerScene = 0.2f;
constexpr float readyToActivate = 0.9f;

}

void AsyncSceneLoader::Do(std::vector<std::string> subSceneNames, std::string mainSceneName,
                          Action<> callBack) {
    // The lobby may send the player on to a battle without ever lowering the window.
    Stop();
    Window().Do();
    _subSceneNames = std::move(subSceneNames);
    _mainSceneName = std::move(mainSceneName);
    _callBack = std::move(callBack);
    _loadCount = 0;
    Run(Load());
}

void AsyncSceneLoader::LoadStartScene() {
    Abandon();
    Run(LoadTitle());
}

void AsyncSceneLoader::Abandon() {
    Stop();
    if (_window)
        _window->Hide();
}

void AsyncSceneLoader::Run(Routine routine) {
    _routine = CoroutineManager::StartCoroutine(std::move(routine));
}

// Undoes whatever stage was reached: routine, held loads, event hook and hidden camera. Left
// hooked, OnSceneLoaded could count late scenes of the old load towards the new one.
void AsyncSceneLoader::Stop() {
    CoroutineManager::StopCoroutine(std::exchange(_routine, nullptr));
    for (const auto& load : std::exchange(_loads, {}))
        load->Cancel();
    Scenes::Loaded.Remove({this, &AsyncSceneLoader::OnSceneLoaded});
    RestoreMainCamera();
    if (UI2::LoadingPanel::IsInit()) // whoever waits behind it goes with its scene, and will never hide it
        UI2::LoadingPanel::Instance()->Hide();
}

Routine AsyncSceneLoader::Load() {
    Debug::FilterLog("Sceneload",
                     fmt::format("Routine : {} Subscene {}", _mainSceneName, fmt::join(_subSceneNames, ",")));
    Window().SetON();
    _cover.Show();
    co_yield UnloadOldScenes();
    _cover.Hide();

    Window().SetProgress(Window().Progress() + progressAtStart);
    // Hooked after the unloading but before the first request, so that no new scene arrives
    // uncounted.
    Scenes::Loaded.Add({this, &AsyncSceneLoader::OnSceneLoaded});
    std::vector<std::string> names = _subSceneNames;
    names.push_back(_mainSceneName);
    // A scene that came with the app has no load to hold back; it counts when it arrives, like the others.
    for (const std::string& name : names)
        if (const auto load = BundleManager::LoadSceneAsync(name, SceneMode::Additive)) {
            load->AllowActivation = false;
            _loads.push_back(load);
        }

    // Waits for the slowest, so that no held scene appears before the others are ready; with no
    // held loads it passes at once.
    while (std::ranges::any_of(_loads, [](const auto& load) { return load->Progress() < readyToActivate; }))
        co_yield NextFrame();
    for (const auto& load : _loads)
        load->AllowActivation = true;
}

Routine AsyncSceneLoader::LoadTitle() {
    co_yield UnloadOldScenes();
    BundleManager::LoadScene(START_SCENE_NAME, SceneMode::Additive);
}

// The last loaded goes first. Built-in scenes of a load that was given up still arrive with the next frame.
Routine AsyncSceneLoader::UnloadOldScenes() {
    co_yield NextFrame();
    while (!Scenes::All().empty())
        co_yield While{[unload = Scenes::Unload(Scenes::All().back())] { return !unload->IsEnded(); }};
}

void AsyncSceneLoader::OnSceneLoaded(Ref<Scene> scene) {
    Debug::Log("Scene Load complete : " + scene->Name());
    Scenes::SetActive(scene);
    // From 0 with two sub scenes the bar goes 0.1, 0.3, 0.5, 0.7, as far as MaxAutoProgress
    // allows; OnAllScenesLoaded then sets it to that limit.
    Window().SetProgress(std::min(Window().Progress() + progressPerScene, MaxAutoProgress));
    if (++_loadCount > _subSceneNames.size())
        OnAllScenesLoaded();
}

void AsyncSceneLoader::OnAllScenesLoaded() {
    Scenes::Loaded.Remove({this, &AsyncSceneLoader::OnSceneLoaded});
    const RoutineHandle load = _routine;
    // Taken out of the member before it runs, because it may call Do, which stores a new callback
    // and a new routine.
    std::exchange(_callBack, nullptr)();
    if (_routine != load) // the callback went on to somewhere else
        return;
    HideMainCamera();
    Window().SetProgress(MaxAutoProgress);
    Run(WaitForDisable());
}

Routine AsyncSceneLoader::WaitForDisable() {
    while (!DisableLoadingScene)
        co_yield NextFrame();
    // The scene must be drawn again before the fade uncovers it.
    RestoreMainCamera();
    co_yield Window().Fade();
}

// Nothing is drawn under the window.
void AsyncSceneLoader::HideMainCamera() {
    _hiddenCamera = Camera::Main();
    if (!_hiddenCamera)
        return;
    // A zero mask draws no layer; the old mask is kept for RestoreMainCamera.
    _savedCullingMask = _hiddenCamera->LayerMask();
    _hiddenCamera->SetLayerMask(0);
}

void AsyncSceneLoader::RestoreMainCamera() {
    // The exchange clears the reference, so a second call, such as from Stop after WaitForDisable,
    // changes nothing.
    if (const Ref<Camera> camera = std::exchange(_hiddenCamera, nullptr))
        camera->SetLayerMask(_savedCullingMask);
}

UI2::LoadingWnd& AsyncSceneLoader::Window() {
    if (!_window) {
        _window = UI2::CreateFromAsset<UI2::LoadingWnd>("ui2/common:LoadingWnd");
        // The loader unloads the scenes around it, and the window must outlast that.
        _window->Owner().SurviveSceneLoads();
        _window->Hide();
    }
    return *_window;
}

}
