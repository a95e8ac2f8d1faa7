#pragma once

#include "staticdata/records/battle/WallInfo.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData {

// How the arena is laid out.
struct InGameInfo {
    // Where the monsters start, slot by slot.
    struct PositionInfo {
        std::vector<Logic::Vector2> TeamBlackPositions;
        std::vector<Logic::Vector2> TeamWhitePositions;
    };

    // The slot of a monster that starts there; 0 for a place that is none of its side's.
    int GetStartSlot(Types::TeamType team, const Logic::Vector2& position) const;
    // The markers along an outline of that size, seen from its middle.
    std::vector<Logic::Vector2> GetOutlinePoints(float width, float height) const;

    RecordPart<PositionInfo> Position;
    std::vector<RecordPart<WallInfo>> OutlineWalls;
    // Markers on the top and the bottom edge, and on the left and the right one. -1 in either hides all.
    int HorizontalOutlinePointCount = 0;
    int VerticalOutlinePointCount = 0;
};

}
