#include "staticdata/records/battle/InGameInfo.h"

#include "engine/reflect/Describe.h"

namespace Common::StaticData {

std::vector<Logic::Vector2> InGameInfo::GetOutlinePoints(float width, float height) const {
    if (HorizontalOutlinePointCount == -1 || VerticalOutlinePointCount == -1)
        return {};
    const auto along = [](float length, int count, int index) {
        return length / (float(count) + 1) * float(index + 1) - length / 2;
    };
    std::vector<Logic::Vector2> points;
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
