/*
 * Starts the pages of the lobby, once: later calls return at once, and children without a manager
 * are passed over.
 */
#include "lobby/screens/LobbySceneLoader.h"

#include "collection/tabs/LobbyManager.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(UI2::Lobby::LobbySceneLoader, (), (), ())

namespace UI2::Lobby {

void LobbySceneLoader::InitLobbyManager() {
    if (std::exchange(_isInit, true))
        return;
    for (const auto& page : Owner().Children())
        if (const auto manager = page->Get<Manager::LobbyManager>())
            manager->OnInit();
}

}
