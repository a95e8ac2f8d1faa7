/*
 * Checks whether an arena can be built, and adds up the levels of a side. FindMissing goes from
 * the two sides to the outline walls and names only the first thing that is lacking.
 */
#include "protocol/battle/ArenaSetUp.h"

#include "foundation/shared/WholeNumber.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"

namespace Common::Protocol::Battle {

bool HasPlace(const ArenaInfo::Wall& wall) {
    return wall.has_position() && IsPlace(wall.position()) && wall.has_half_extents() &&
           IsPlace(wall.half_extents());
}

std::string FindMissing(const ArenaInfo& info) {
    if (!info.has_team_black())
        return "the black side";
    if (!info.has_team_white())
        return "the white side";
    // Has to come before the loop, which reads the first four walls by index.
    if (info.walls_size() < OutlineWallCount)
        return "outline walls";
    for (int i = 0; i < OutlineWallCount; ++i)
        if (!HasPlace(info.walls(i)))
            return "the place of an outline wall";
    return "";
}

int DeckLevel(const ArenaInfo::TeamContext& side) {
    // Adds in 64 bits, so that the sum cannot overflow before WholeNumber makes an int of it.
    int64_t level = 0;
    for (const ArenaInfo::Monster& monster : side.monsters())
        level += monster.level();
    for (const ArenaInfo::Skill& skill : side.skills())
        level += skill.level();
    return WholeNumber(level);
}

}
