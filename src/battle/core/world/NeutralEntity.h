#pragma once

#include "battle/core/world/WallEntity.h"
#include "protocol/battle/Forward.h"

namespace Battle {

// Owns the walls of the arena, in the order of their making: the outline first.
class NeutralEntity final : public Engine::Object {
public:
    static constexpr std::string_view WallLayerName = "Stage";
    static int WallLayer();

    NeutralEntity();

    void CreateWall(const Common::Protocol::Battle::ArenaInfo_Wall& wall);
    const std::vector<Engine::Ref<WallEntity>>& GetWalls() const { return _walls; }
    Engine::Ref<WallEntity> GetWall(int serial) const;
    void RemoveWall(int serial);

private:
    Engine::Ref<Engine::SceneObject> _wallParent;
    std::vector<Engine::Ref<WallEntity>> _walls;
};

}
