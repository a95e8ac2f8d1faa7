/*
 * Answers two questions about the arena's layout, which start slot a position belongs to and where
 * the outline markers stand, and describes the layout records for reflection.
 */
#include "staticdata/records/battle/InGameInfo.h"

#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"

namespace Common::StaticData {

// The first near match wins. A result of 0 can mean the first slot as well as no match, so callers
// cannot tell them apart.
int InGameInfo::GetStartSlot(Types::TeamType team, const Logic::Vector2& position) const {
    if (Position == nullptr)
        return 0;
    // Any team other than Black is looked up among the white positions.
    const auto& places =
        team == Types::TeamType::Black ? Position->TeamBlackPositions : Position->TeamWhitePositions;
    for (size_t slot = 0; slot < places.size(); ++slot)
        if (Engine::IsNear(places[slot].X, position.X) && Engine::IsNear(places[slot].Y, position.Y))
            return int(slot);
    return 0;
}

std::vector<Logic::Vector2> InGameInfo::GetOutlinePoints(float width, float height) const {
    if (HorizontalOutlinePointCount == -1 || VerticalOutlinePointCount == -1)
        return {};
    // Splits the edge into count + 1 equal gaps, so no marker falls on a corner: length 8 with 3
    // markers gives -2, 0 and 2.
    const auto along = [](float length, int count, int index) {
        return length / (float(count) + 1) * float(index + 1) - length / 2;
    };
    std::vector<Logic::Vector2> points;
    // Each step adds a marker to both opposite edges, so a count of 3 yields 6 points.
    for (int i = 0; i < HorizontalOutlinePointCount; ++i)
        for (const float y : {height / 2, -height / 2})
            points.emplace_back(along(width, HorizontalOutlinePointCount, i), y);
    for (int i = 0; i < VerticalOutlinePointCount; ++i)
        for (const float x : {-width / 2, width / 2})
            points.emplace_back(x, along(height, VerticalOutlinePointCount, i));
    return points;
}

}

using namespace Common::StaticData;

DESCRIBE_RECORD(InGameInfo::PositionInfo, (), (TeamBlackPositions, TeamWhitePositions),
                Element("TeamBlackPositions", "TeamBlackPosition"),
                Element("TeamWhitePositions", "TeamWhitePosition"))
DESCRIBE_RECORD(InGameInfo, (),
                (Position, OutlineWalls, HorizontalOutlinePointCount, VerticalOutlinePointCount),
                Element("OutlineWalls", "OutlineWall"))
