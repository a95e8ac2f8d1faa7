#pragma once

#include "foundation/shared/Types.h"
#include "protocol/battle/ArenaInfo.pb.h"

#include <glm/vec2.hpp>

// Writes the message that a battle is built from. It begins with the outline (34 by 48) and both summoners,
// at (0, -19) and (0, 19). All are of level 1 and unhurt, and the game data must be loaded.
//
//     ArenaBuilder().Monster(11, TeamType::Black, 908, {0, -9}).Monster(21, TeamType::White, 910, {0, 9})
class ArenaBuilder {
public:
    using TeamType = Common::Types::TeamType;
    static constexpr int BlackSummoner = 1;
    static constexpr int WhiteSummoner = 2;
    static constexpr int FirstWall = 101; // top; then bottom, left and right

    ArenaBuilder();
    // The starting deck (908, 910, 911, 916) on its starting places: serials 11 to 14 for Black, 21 to 24 for
    // White.
    static ArenaBuilder Usual();

    ArenaBuilder& Monster(int serial, TeamType team, int id, glm::vec2 place, std::optional<int> hp = {});
    ArenaBuilder& Skill(TeamType team, int id, int level = 1);
    ArenaBuilder& Wall(int serial, glm::vec2 place, glm::vec2 halfExtents, const std::string& modelPath = {});

    Common::Protocol::Battle::ArenaInfo::TeamContext& Side(TeamType team);
    operator const Common::Protocol::Battle::ArenaInfo&() const { return Info; }

    Common::Protocol::Battle::ArenaInfo Info;
};

// A place on the ground, as messages tell it.
Common::Protocol::Battle::Vector2 OnWire(glm::vec2 place);
