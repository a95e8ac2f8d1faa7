#include "presentation/EffectManager.h"

namespace Presentation {

void EffectManager::Clear() {
    for (const auto& effect : Owner().Children())
        Engine::SceneObject::Destroy(effect);
}

}
