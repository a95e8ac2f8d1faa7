/*
 * Fills one arena message call by call. The constructor puts in the outline walls and both
 * summoners, and the chained calls append monsters, skills and walls to the same message.
 * Summoners and monsters go through one helper, which looks up hit points that are not given, so
 * the tables must be loaded before a builder is made.
 */
#include "tests/battle/support/ArenaBuilder.h"

#include "battle/core/world/Tables.h"
#include "protocol/battle/ArenaPlane.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/InGameInfo.h"

namespace Wire = Common::Protocol::Battle;
using Common::Types::TeamType;

// The plane's y becomes the scene's z at height 0: {0, -9} goes in as (0, 0, -9).
Wire::Vector2 OnWire(glm::vec2 place) {
    return Wire::ToWire({place.x, 0, place.y});
}

namespace {

void Fill(Wire::ArenaInfo::Monster& actor, int serial, TeamType team, int id, glm::vec2 place,
          std::optional<int> hp) {
    actor.set_monster_uid(serial);
    actor.set_team(static_cast<Wire::TeamType>(team));
    actor.set_id(id);
    actor.set_level(1);
    // Only a missing value takes the level 1 row of the table; a given 0 is kept as 0.
    actor.set_hp(static_cast<float>(hp ? *hp : Battle::Tables().ActorTable()[{id, 1}]->Hp));
    *actor.mutable_position() = OnWire(place);
    *actor.mutable_direction() = OnWire({0, team == TeamType::Black ? 1 : -1});
}

}

ArenaBuilder::ArenaBuilder() {
    // Serials follow the order of the outline's list: 101 for its first wall, 102 for the next.
    int serial = FirstWall;
    for (const auto& wall : Battle::Tables().GetInGameInfo()->OutlineWalls)
        Wall(serial++, wall->Position.Convert(), wall->HalfExtents.Convert());
    *Info.mutable_center() = OnWire({0, 0});
    *Info.mutable_half_extents() = OnWire({17, 24});
    // Black's team is left unset, so a reader of that side gets the field's default.
    Side(TeamType::White).set_team(Wire::White);
    Side(TeamType::Black).set_nick_name("Ann");
    Side(TeamType::White).set_nick_name("Ben");
    Fill(*Side(TeamType::Black).mutable_summoner(), BlackSummoner, TeamType::Black, 1, {0, -19}, {});
    Fill(*Side(TeamType::White).mutable_summoner(), WhiteSummoner, TeamType::White, 2, {0, 19}, {});
}

ArenaBuilder ArenaBuilder::Usual() {
    ArenaBuilder arena;
    const auto places = Battle::Tables().GetInGameInfo()->Position;
    size_t slot = 0;
    // One slot serves both sides: 911 is third, has slot 2 and becomes 13 for Black and 23 for
    // White. Both place lists need four entries.
    for (const int id : {908, 910, 911, 916}) {
        arena.Monster(11 + static_cast<int>(slot), TeamType::Black, id,
                      places->TeamBlackPositions[slot].Convert());
        arena.Monster(21 + static_cast<int>(slot), TeamType::White, id,
                      places->TeamWhitePositions[slot].Convert());
        ++slot;
    }
    return arena;
}

ArenaBuilder& ArenaBuilder::Monster(int serial, TeamType team, int id, glm::vec2 place,
                                    std::optional<int> hp) {
    Fill(*Side(team).add_monsters(), serial, team, id, place, hp);
    return *this;
}

ArenaBuilder& ArenaBuilder::Skill(TeamType team, int id, int level) {
    auto& skill = *Side(team).add_skills();
    skill.set_id(id);
    skill.set_level(level);
    return *this;
}

ArenaBuilder& ArenaBuilder::Wall(int serial, glm::vec2 place, glm::vec2 halfExtents,
                                 const std::string& modelPath) {
    auto& wall = *Info.add_walls();
    wall.set_serial(serial);
    *wall.mutable_position() = OnWire(place);
    *wall.mutable_half_extents() = OnWire(halfExtents);
    wall.set_model_path(modelPath);
    return *this;
}

// The reference points into Info, so it is good only as long as the builder lives.
Wire::ArenaInfo::TeamContext& ArenaBuilder::Side(TeamType team) {
    return team == TeamType::Black ? *Info.mutable_team_black() : *Info.mutable_team_white();
}
