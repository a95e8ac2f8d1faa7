#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

// What lies over the screens just now. Nothing is opened or closed from here.
namespace UI2::OpenPopups {

// The root objects of popups and other covers, in the order of their coming. The lobby's tabs cannot be
// swiped while there is one.
const std::vector<Engine::Ref<Engine::SceneObject>>& All();
void Add(Engine::Ref<Engine::SceneObject> root);
void Remove(Engine::Ref<Engine::SceneObject> root); // one entry; none is fine

// The player is in the lobby, and no popup or other cover lies over it, but for these.
bool IsLobbyInSight(const std::vector<Engine::Ref<Engine::SceneObject>>& butFor = {});

// Those of a class, from the first to the last. One may be gone when its turn comes: closing one may close
// others.
template <class T>
std::vector<Engine::Ref<T>> Of() {
    std::vector<Engine::Ref<T>> popups;
    for (const Engine::Ref<Engine::SceneObject>& root : All())
        if (const Engine::Ref<T> popup = root->Get<T>())
            popups.push_back(popup);
    return popups;
}

// The drawing order that the last popup was given: 10 while none is open. What must lie just above the top
// popup takes this plus one. It counts depth and sorts nothing: when a lower popup closes first, the next one
// gets the order of one that is still open, and lies above it for being the later.
int PopupOrder();
int RaiseOrder(); // answers the new one
void LowerOrder();

}
