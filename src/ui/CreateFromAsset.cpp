#include "ui/CreateFromAsset.h"

#include "engine/assets/Template.h"
#include "services/BundleManager.h"

namespace UI2 {

Engine::Ref<Engine::SceneObject> CreateFromAsset(const std::string& path) {
    const auto original = BundleManager::Load<Engine::Template>(path);
    return original != nullptr ? Engine::Instantiate(original) : nullptr;
}

}
