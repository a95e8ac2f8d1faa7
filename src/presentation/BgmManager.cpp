#include "presentation/BgmManager.h"

namespace Presentation {

void BgmManager::StopAll() {
    for (const auto& piece : Owner().Children())
        Engine::SceneObject::Destroy(piece);
}

}
