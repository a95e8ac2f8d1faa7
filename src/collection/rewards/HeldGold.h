#pragma once

#include "engine/base/Action.h"

namespace Engine {
class SceneObject;
}

// Gold that the player has already, and sees only when its popup shows where it comes from.
namespace UI2::HeldGold {

// After a moment it calls `show`, and the gold flies from the object into the wallet. It arrives even if the
// object is gone by then.
void Release(int gold, Engine::Ref<Engine::SceneObject> from, Engine::Action<> show = nullptr);

}
