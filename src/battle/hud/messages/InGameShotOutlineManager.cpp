/*
 * Sizes the aiming frame from the field's walls. Created makes the frame and keeps it hidden; when
 * the walls are announced, each becomes a line on the ground plane, and the crossings of two pairs
 * of lines give opposite corners. Their distance, in layout units, is passed to the frame.
 */
#include "battle/hud/messages/InGameShotOutlineManager.h"

#include "battle/core/world/WallEntity.h"
#include "battle/hud/messages/ShotOutLine.h"
#include "battle/hud/screen/LayoutUnits.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MatchEvents.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::InGameShotOutlineManager, (), (), ())

namespace Hud {

using namespace Events;
using UI2::CreateFromAsset;

namespace {

// A wall seen from above: x is the world's x, y its z.
struct Line {
    glm::vec2 From, To;
};

Line LineOf(const Battle::WallEntity& wall) {
    const Engine::Transform& place = wall.Owner().Transform;
    // A scale of exactly 1 counts as no thickness, so the wall becomes a line. Scaled 20 in x and
    // 1 in z around (0, 5), it runs from (-10, 5) to (10, 5).
    const auto half = [](float scale) { return scale == 1 ? 0 : scale * 0.5f; };
    const glm::vec2 middle(place.LocalPosition().x, place.LocalPosition().z);
    const glm::vec2 reach(half(place.LocalScale().x), half(place.LocalScale().z));
    return {middle - reach, middle + reach};
}

// Not for upright lines, where the divisor is zero; Crossing sorts those out first.
float SlopeOf(const Line& line) {
    return (line.To.y - line.From.y) / (line.To.x - line.From.x);
}

// The origin for lines that never meet.
glm::vec2 Crossing(const Line& a, const Line& b) {
    const bool isAUpright = a.From.x == a.To.x, isBUpright = b.From.x == b.To.x;
    if (isAUpright && isBUpright)
        return {0, 0};
    if (isAUpright)
        return {a.To.x, b.From.y + (a.To.x - b.From.x) * SlopeOf(b)};
    // Swapped, the upright line comes first and the case above answers, so this goes one call
    // deep.
    if (isBUpright)
        return Crossing(b, a);
    const float m = SlopeOf(a), c = SlopeOf(b);
    // Equal slopes would make the divisor below zero.
    if (m == c)
        return {0, 0};
    // Sets both line equations equal and solves for x. From (0, 0) with slope 1 and from (0, 4)
    // with slope -1, x is 4 / 2 = 2, and y is 2 as well.
    const float x = (b.From.y + a.From.x * m - a.From.y - b.From.x * c) / (m - c);
    return {x, a.From.y + m * (x - a.From.x)};
}

}

const EventHandlers& InGameShotOutlineManager::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameShotOutlineManager::OnInitOutlineWall>(EventAttributeType::OnInitOutlineWall),
    };
    return handlers;
}

void InGameShotOutlineManager::Created() {
    WithEvents::Created();
    _shotOutLine = CreateFromAsset<ShotOutLine>("ui2/in_game:ShotOutline");
    Show(_shotOutLine, false);
}

void InGameShotOutlineManager::OnInitOutlineWall(const OnInitOutlineWallParam& outline) {
    // The order in which the event lists its walls; Count is how many are needed.
    enum Wall { Top, Bottom, Left, Right, Count };
    const auto& walls = outline.Walls;
    if (!_shotOutLine || walls.size() < Count)
        return;
    // Corners at (10, -5) and (-10, 5) give 20 by 10 world units. The absolute value makes it
    // unimportant which corner lies further along an axis.
    const glm::vec2 size = glm::abs(Crossing(LineOf(*walls[Bottom]), LineOf(*walls[Right])) -
                                    Crossing(LineOf(*walls[Top]), LineOf(*walls[Left]))) *
                           LayoutUnitsInWorldUnit;
    _shotOutLine->Init(size.x, size.y);
}

}
