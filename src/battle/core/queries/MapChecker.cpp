/*
 * Tests a position against limits taken from the places of the four walls, drawn in by a small
 * margin.
 */
#include "battle/core/queries/MapChecker.h"

#include "battle/core/queries/ArenaHelper.h"
#include "engine/OfThisRun.h"
#include "engine/scene/SceneObject.h"

namespace Battle {

namespace {

constexpr float WallOffset = 0.5f;

glm::vec3 PlaceOf(ArenaHelper::Wall side) {
    return ArenaHelper::GetWallObject(side)->Transform.WorldPosition();
}

// The initialisers ask ArenaHelper for the walls, so its Init must have run before the first test.
struct InnerBounds {
    float Left = PlaceOf(ArenaHelper::Wall::Left).x + WallOffset;
    float Right = PlaceOf(ArenaHelper::Wall::Right).x - WallOffset;
    float Bottom = PlaceOf(ArenaHelper::Wall::Bottom).z + WallOffset;
    float Top = PlaceOf(ArenaHelper::Wall::Top).z - WallOffset;
};

}

bool MapChecker::Inner(glm::vec3 position, float offset) {
    const InnerBounds& bounds = Engine::OfThisRun<InnerBounds>();
    // The limits themselves count as inside. With the right wall at x = 12 the limit is 11.5, and
    // an offset of 2 accepts x up to 13.5.
    return bounds.Left <= position.x + offset && bounds.Bottom <= position.z + offset &&
           bounds.Right >= position.x - offset && bounds.Top >= position.z - offset;
}

}
