#pragma once

#include "battle/core/world/WallEntity.h"
#include "protocol/battle/Forward.h"

// Builds one wall: an unseen box, covered with tiles when the server names their materials.
namespace Battle::WallFactory {

Engine::Ref<WallEntity> Create(const Common::Protocol::Battle::ArenaInfo_Wall& wall);
void ApplyModel(const std::string& modelPath, float halfExtentX, float halfExtentZ,
                Engine::SceneObject& wall);

}
