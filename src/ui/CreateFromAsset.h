#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

namespace UI2 {

// A new object, made from a template of the bundles ("ui2/common:MessageBox"): the parent's last child, or a
// root of the active scene. A template that is missing is logged and answered with none.
Engine::Ref<Engine::SceneObject> CreateFromAsset(const std::string& path,
                                                 Engine::Ref<Engine::SceneObject> parent = nullptr);

// The same, for the component on its root.
template <class T>
Engine::Ref<T> CreateFromAsset(const std::string& path, Engine::Ref<Engine::SceneObject> parent = nullptr) {
    const Engine::Ref<Engine::SceneObject> root = CreateFromAsset(path, parent);
    return root ? root->Get<T>() : nullptr;
}

}
