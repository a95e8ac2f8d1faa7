/*
 * Loads the tab scenes additively, hangs the root of each under this object and, when the last is
 * accounted for, starts the LobbySceneHider. Success and failure both end in CountLoad, so one
 * counter tells when loading is complete. InitLobbyManager is a later, separate step that starts
 * the managers of the adopted tabs.
 */
#include "lobby/shell/tabs/LobbySceneLoader.h"

#include "collection/tabs/LobbyCanvas.h"
#include "collection/tabs/LobbyManager.h"
#include "engine/base/Log.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "lobby/shell/tabs/LobbySceneHider.h"
#include "services/BundleManager.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::LobbySceneLoader, (), (_sceneNames), ())

namespace UI2::Lobby {

using Engine::Ref;

void LobbySceneLoader::Created() {
    Engine::Scenes::Loaded.Add({this, &LobbySceneLoader::Adopt});
    // Set before the loop, as a load that fails to start counts down inside it: of five, one
    // failure leaves 4.
    _operationCount = int(_sceneNames.size());
    for (const std::string& name : _sceneNames) {
        if (auto load = BundleManager::LoadSceneAsync(PathOfTabScene(name), Engine::SceneMode::Additive))
            _loads.push_back(std::move(load));
        else
            CountLoad(); // that is logged; the other tabs still work
    }
}

// A tab that came after the lobby has gone would stand in the next scene.
void LobbySceneLoader::Destroyed() {
    Engine::Scenes::Loaded.Remove({this, &LobbySceneLoader::Adopt});
    for (const auto& load : _loads)
        load->Cancel();
}

void LobbySceneLoader::Adopt(Ref<Engine::Scene> scene) {
    if (_isLoadComplete || std::ranges::count(_sceneNames, scene->Name()) == 0)
        return;
    if (const auto root = scene->Find(scene->Name())) {
        root->SetParent(&Owner(), Engine::SceneObject::Keep::Local);
        _lobbyContents.push_back(root);
    } else {
        Debug::LogErrorFormat("The scene {} has no root of its name", scene->Name());
    }
    // A root that was found hangs under the lobby by now; unloaded earlier, the scene would take
    // it along.
    Engine::Scenes::Unload(scene);
    CountLoad();
}

void LobbySceneLoader::CountLoad() {
    if (--_operationCount > 0)
        return;
    for (const char* name : {"Battle", "Shop"})
        if (const auto tab = Owner().Child(name))
            tab->MoveToBack();
    Get<LobbySceneHider>()->OnInit();
    _isLoadComplete = true;
}

void LobbySceneLoader::InitLobbyManager() {
    // A call before loading is complete does not use up the one start, since the flag is exchanged
    // only after the first test passes.
    if (!_isLoadComplete || std::exchange(_isInit, true))
        return;
    for (const auto& tab : _lobbyContents) {
        try {
            if (const auto manager = tab->Get<Manager::LobbyManager>())
                manager->OnInit();
        } catch (...) {
            Engine::Log::CurrentException("Starting the tab " + tab->Name());
        }
    }
}

}
