#pragma once

#include "engine/base/Ref.h"

#include <string_view>

namespace Engine {
class SceneObject;
}

namespace Foundation::TransformExtention {

// The first object below with exactly that name: each child, then all below it, then the next child.
Engine::Ref<Engine::SceneObject> FindRecursive(const Engine::SceneObject& transform, std::string_view name);
// However far below; nothing is its own child.
bool IsChildOfRecursive(const Engine::SceneObject& child, const Engine::SceneObject& parent);

}
