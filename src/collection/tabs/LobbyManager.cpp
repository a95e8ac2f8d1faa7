/*
 * Lays a cover made from an asset over the tab and takes it away again; Lock does nothing while a
 * cover is there.
 */
#include "collection/tabs/LobbyManager.h"

#include "ui/CreateFromAsset.h"

namespace UI2::Lobby::Manager {

void LobbyManager::Lock(const std::string& cover) {
    if (_cover)
        return;
    _cover = CreateFromAsset(cover, &Owner());
    if (_cover)
        _cover->SetName("Lock");
}

void LobbyManager::Unlock() {
    Engine::SceneObject::Destroy(_cover);
}

}
