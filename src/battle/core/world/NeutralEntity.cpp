/*
 * Keeps the arena's walls in a list and their objects below one parent on the wall layer.
 * WallFactory builds each wall, and GetWall finds one by its serial.
 */
#include "battle/core/world/NeutralEntity.h"

#include "battle/core/world/WallFactory.h"
#include "engine/scene/Layers.h"

namespace Battle {

using namespace Engine;

int NeutralEntity::WallLayer() {
    return Layers::Index(WallLayerName);
}

NeutralEntity::NeutralEntity() : _wallParent(SceneObject::Create("Walls")) {
    _wallParent->SetLayer(WallLayer());
}

void NeutralEntity::CreateWall(const Common::Protocol::Battle::ArenaInfo_Wall& wall) {
    _walls.push_back(WallFactory::Create(wall));
    _walls.back()->Owner().SetParent(_wallParent);
}

Ref<WallEntity> NeutralEntity::GetWall(int serial) const {
    // An empty reference is passed over, so a wall whose object is gone is not found.
    for (const auto& wall : _walls)
        if (wall && wall->Serial() == serial)
            return wall;
    return nullptr;
}

void NeutralEntity::RemoveWall(int serial) {
    if (const auto wall = GetWall(serial)) {
        // Taken from the list before its object is destroyed. An unknown serial changes nothing.
        std::erase(_walls, wall);
        SceneObject::Destroy(&wall->Owner());
    }
}

}
