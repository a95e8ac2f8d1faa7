#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace UI2 {

// A new root object of the active scene, made from a template of the bundles ("ui2/common:MessageBox"). One
// that is missing is logged and answered with none.
Engine::Ref<Engine::SceneObject> CreateFromAsset(const std::string& path);

// The same, for the component on its root.
template <class T>
Engine::Ref<T> CreateFromAsset(const std::string& path) {
    const Engine::Ref<Engine::SceneObject> root = CreateFromAsset(path);
    return root ? root->Get<T>() : nullptr;
}

}
