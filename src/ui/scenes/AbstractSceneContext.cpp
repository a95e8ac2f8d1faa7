/*
 * Loads a context's sub scenes and main scene, then enters it. DoLoadSceneAsync leaves the
 * counting to AsyncSceneLoader, while DoLoadScene counts arrivals here through the Loaded event.
 * Both end in Enter.
 */
#include "ui/scenes/AbstractSceneContext.h"

#include "services/BundleManager.h"
#include "ui/scenes/AsyncSceneLoader.h"

namespace App {

using Engine::SceneMode;
namespace Scenes = Engine::Scenes;

void AbstractSceneContext::AddSubScene(const std::vector<std::string>& names) {
    _subSceneNames.insert(_subSceneNames.end(), names.begin(), names.end());
}

void AbstractSceneContext::DoLoadSceneAsync() {
    if (_mainSceneName.empty())
        throw NoMainSceneException();
    AsyncSceneLoader::Instance()->Do(_subSceneNames, _mainSceneName, {this, &AbstractSceneContext::Enter});
    _isLoading = true;
}

void AbstractSceneContext::DoLoadScene() {
    if (_mainSceneName.empty())
        throw NoMainSceneException();
    _isLoading = true;
    Scenes::Loaded.Add({this, &AbstractSceneContext::OnSceneLoaded});
    SceneMode mode = SceneMode::Single;
    // The first scene loaded replaces the old ones and the rest are added; without sub scenes the
    // main scene is the one that replaces.
    for (const std::string& name : _subSceneNames)
        BundleManager::LoadScene(name, std::exchange(mode, SceneMode::Additive));
    BundleManager::LoadScene(_mainSceneName, mode);
}

void AbstractSceneContext::OnSceneLoaded(Engine::Ref<Engine::Scene> scene) {
    if (_mainSceneName.contains(scene->Name()))
        Scenes::SetActive(scene);
    // With two sub scenes the first two arrivals return here and the third goes on.
    if (++_sceneLoadedCount <= _subSceneNames.size())
        return;
    _sceneLoadedCount = 0;
    // Unhooked before Enter, so that scenes loaded while entering are not counted.
    Scenes::Loaded.Remove({this, &AbstractSceneContext::OnSceneLoaded});
    Enter();
    SetLoaded();
}

void AbstractSceneContext::Enter() {
    AllSceneLoadComplete();
    EnterContext();
}

}
