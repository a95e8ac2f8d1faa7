#pragma once

#include "engine/base/Ref.h"

#include <vector>

namespace Engine {
class SceneObject;
}

// What lies over the screens just now. Nothing is opened or closed from here.
namespace UI2::OpenPopups {

// The root objects of popups and other covers, in the order of their coming. The lobby's tabs cannot be
// swiped while there is one.
const std::vector<Engine::Ref<Engine::SceneObject>>& All();
void Add(Engine::Ref<Engine::SceneObject> root);
void Remove(Engine::Ref<Engine::SceneObject> root); // one entry; none is fine

// The drawing order that the last popup was given: 10 while none is open. What must lie just above the top
// popup takes this plus one. It counts depth and sorts nothing: when a lower popup closes first, the next one
// gets the order of one that is still open, and lies above it for being the later.
int PopupOrder();
int RaiseOrder(); // answers the new one
void LowerOrder();

}
