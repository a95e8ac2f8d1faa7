/*
 * Loads a template by path and instantiates it under the parent. The null check keeps a failed
 * load from reaching Instantiate.
 */
#include "ui/CreateFromAsset.h"

#include "engine/assets/Template.h"
#include "services/BundleManager.h"

namespace UI2 {

Engine::Ref<Engine::SceneObject> CreateFromAsset(const std::string& path,
                                                 Engine::Ref<Engine::SceneObject> parent) {
    const auto original = BundleManager::Load<Engine::Template>(path);
    return original != nullptr ? Engine::Instantiate(original, parent) : nullptr;
}

}
