/*
 * Turns the server's description of a wall into a scene object with a box collider, a hidden box
 * mesh and a WallEntity that carries the serial. If a model path is given, ApplyModel lays square
 * tiles over the box, each with a material chosen by its place in the grid. The box alone decides
 * what is hit; the tiles are only for the eye.
 */
#include "battle/core/world/WallFactory.h"

#include "battle/core/world/NeutralEntity.h"
#include "engine/draw/Material.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Collider.h"
#include "engine/world/MeshGraphic.h"
#include "engine/world/Primitives.h"
#include "presentation/Viewer.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "services/BundleManager.h"

#include <fmt/format.h>

namespace Battle::WallFactory {

using namespace Engine;

namespace {

constexpr float MostTilesInARow = 256;

int TileCount(float halfExtent, float tileSize) {
    // The half tile added makes room for tiles that reach past the ends. The limit is applied
    // before the cast, since a huge float does not fit an int, and a count that is not a number
    // ends as 0.
    const float count = RoundToEven((2 * halfExtent + tileSize / 2) / tileSize);
    return count >= 1 ? static_cast<int>(std::min(count, MostTilesInARow)) : 0;
}

// The name of its material. Tiles are turned upright for the player, so the ends are named as the player sees
// them.
const char* TileType(int column, int columns, int row, int rows) {
    // The white player looks from the other side, so both axes are mirrored: of 4 columns, column
    // 0 becomes 3 and is named "right".
    if (Presentation::Viewer::IsWhite()) {
        column = columns - 1 - column;
        row = rows - 1 - row;
    }
    // A wall one row deep is named along its columns, any other along its rows. A single tile is
    // "left".
    if (rows == 1)
        return column == 0 ? "left" : column == columns - 1 ? "right" : "horizontal_center";
    return row == 0 ? "bottom" : row == rows - 1 ? "top" : "vertical_center";
}

}

Ref<WallEntity> Create(const Common::Protocol::Battle::ArenaInfo_Wall& wall) {
    const Ref<SceneObject> object = Primitives::Cube();
    object->SetLayer(NeutralEntity::WallLayer());
    object->SetName(fmt::format("Wall({})", wall.serial()));
    object->Transform.SetWorldPosition(Common::Protocol::Battle::ToScene(wall.position()));
    // Only the mesh is switched off; the collider of the cube stays.
    object->Get<MeshGraphic>()->SetEnabled(false);

    // The server sends half extents on a plane, so they are doubled, and its y becomes the scene's
    // z. The height is 1.
    const glm::vec3 size(2 * wall.half_extents().x(), 1, 2 * wall.half_extents().y());
    if (wall.model_path().empty()) {
        object->Transform.SetLocalScale(size);
    } else {
        ApplyModel(wall.model_path(), wall.half_extents().x(), wall.half_extents().y(), *object);
        // The size goes to the collider and not to the object's scale, which would stretch the
        // tiles below it as well.
        object->Get<BoxCollider>()->SetSize(size);
    }
    return object->Add<WallEntity>(wall.serial());
}

void ApplyModel(const std::string& modelPath, float halfExtentX, float halfExtentZ, SceneObject& wall) {
    // A tile is twice as wide as the wall's thin side. Half extents of 3.5 and 0.5 give a size of
    // 2, 4 columns and 1 row, with the tiles at -3, -1, 1 and 3.
    const float size = 4 * std::min(halfExtentX, halfExtentZ);
    // The size is a divisor below. A wall without a usable one gets no tiles.
    if (!std::isfinite(size) || size <= 0)
        return;
    const int columns = TileCount(halfExtentX, size);
    const int rows = TileCount(halfExtentZ, size);
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row) {
            const Ref<SceneObject> tile = Primitives::Plane(&wall);
            tile->SetName(fmt::format("Tile({}:{})", column, row));
            // The cast picks the overload for a component, so the tile loses its collider but
            // stays itself.
            SceneObject::Destroy(Ref<Component>(tile->Get<Collider>()));
            // A material that does not load leaves the plane with the one it was made with.
            if (const auto material =
                    BundleManager::Load<Material>(modelPath + "/" + TileType(column, columns, row, rows)))
                tile->Get<MeshGraphic>()->SetMaterial(material);
            tile->Transform.SetLocalPosition({size * float(column) - halfExtentX + size / 4, 0,
                                              size * float(row) - halfExtentZ + size / 4});
            tile->Transform.SetLocalScale(size / 10);
            tile->Transform.SetLocalEuler({0, Presentation::Viewer::IsWhite() ? 0 : 180, 0});
        }
}

}
