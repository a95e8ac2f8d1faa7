/*
 * Copies a board, its sides, units and walls into protocol messages, and converts teams and
 * vectors between the two forms. The overloads build on one another: the one for the whole arena
 * goes through the walls and then both sides, and a side's monsters go through the state writer
 * that shot results use too. The board is only read. List entries are appended, so a message that
 * is filled twice holds them twice.
 */
#include "practice/game/rules/WireForms.h"

#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ChangeMp.pb.h"
#include "protocol/battle/PlayerSyncInfo.pb.h"
#include "protocol/battle/RemainTurn.pb.h"
#include "protocol/battle/ShotResult.pb.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Practice::Game {
namespace {

// Serves both turn messages, which offer the same pair of lists, one for each team.
template <class Lists>
void AddTurns(Lists* lists, const Unit& monster, int turns) {
    auto* pair = monster.Team == TeamType::Black ? lists->add_black_team() : lists->add_white_team();
    pair->set_serial(monster.Serial);
    pair->set_turn(turns);
}

// The arena's monster and the shot result's are separate message types with the same setters,
// hence the template. Hit points and shield are whole numbers in the rules but floats in the
// messages.
template <class Record>
void DescribeState(const Unit& unit, Record* into) {
    into->set_level(unit.Level);
    into->set_hp(static_cast<float>(unit.Hp));
    into->set_shield(static_cast<float>(unit.Shield));
    Describe(unit.Position, into->mutable_position());
    Describe(unit.Facing, into->mutable_direction());
}

void DescribeSide(const Board& board, TeamType team, Wire::ArenaInfo::TeamContext* into) {
    into->set_team(ToWire(team));
    // A side without a summoner leaves both the summoner and its faint turns unset.
    if (const Unit* summoner = board.Summoner(team)) {
        Describe(*summoner, into->mutable_summoner());
        into->set_faint_turn(summoner->FaintTurns);
    }
    // Monsters that are out are listed as well; minions are left out.
    for (const Unit& unit : board.Units)
        if (unit.Team == team && unit.IsMonster())
            Describe(unit, into->add_monsters());
    for (const SkillCard& card : board.SideOf(team).Skills) {
        auto* skill = into->add_skills();
        skill->set_id(card.Info->Id);
        skill->set_level(card.Level);
    }
}

}

Wire::TeamType ToWire(TeamType team) {
    return team == TeamType::White ? Wire::White : Wire::Black;
}

Vector2 FromWire(const Wire::Vector2& vector) {
    return Wire::IsPlace(vector) ? Vector2(vector.x(), vector.y()) : Vector2::Zero;
}

void Describe(Vector2 vector, Wire::Vector2* into) {
    into->set_x(vector.X);
    into->set_y(vector.Y);
}

void Describe(const Unit& unit, Wire::ArenaInfo_Monster* into) {
    into->set_id(unit.Id);
    into->set_monster_uid(unit.Serial);
    into->set_team(ToWire(unit.Team));
    DescribeState(unit, into);
}

void Describe(const Unit& unit, Wire::ShotResult_MonsterSyncInfo* into) {
    into->set_serial(unit.Serial);
    DescribeState(unit, into);
}

void Describe(const Wall& wall, Wire::ArenaInfo_Wall* into) {
    into->set_serial(wall.Serial);
    Describe(wall.Area.Centre, into->mutable_position());
    Describe(wall.Area.HalfExtents, into->mutable_half_extents());
    into->set_model_path(wall.ModelPath);
}

void Describe(const Board& board, Wire::ShotRemainTurn* into) {
    // A monster that has fallen but is not yet out still counts here. This test and the one for
    // revival are opposites, so each monster is in just one of the two messages.
    for (const Unit& unit : board.Units)
        if (unit.IsMonster() && !unit.IsOut)
            AddTurns(into, unit, unit.ShotIn);
}

// A client revives every dead monster that is not listed.
void Describe(const Board& board, Wire::ReviveRemainTurn* into) {
    // The count sent is at least 1, even where a monster that is out has 0 left.
    for (const Unit& unit : board.Units)
        if (unit.IsMonster() && unit.IsOut)
            AddTurns(into, unit, std::max(1, unit.ReviveIn));
}

void Describe(const Board& board, Wire::ArenaInfo* into) {
    for (const Wall& wall : board.Walls)
        Describe(wall, into->add_walls());
    DescribeSide(board, TeamType::Black, into->mutable_team_black());
    DescribeSide(board, TeamType::White, into->mutable_team_white());
    Describe(board.Floor().Centre, into->mutable_center());
    Describe(board.Floor().HalfExtents, into->mutable_half_extents());
    into->set_turn_count(board.TurnCount);
}

void Describe(const Side& side, Wire::PlayerSyncInfo* into) {
    into->set_mana(side.Mana);
    for (const SkillCard& card : side.Skills) {
        auto* pair = into->add_cool_times();
        pair->set_id(card.Info->Id);
        pair->set_cool_time(card.CoolTime);
    }
}

void Describe(TeamType team, const ManaChange& change, Wire::ChangeMp* into) {
    into->set_team(ToWire(team));
    into->set_reason(static_cast<int>(change.Reason));
    into->set_delta(change.Delta);
    into->set_current(change.Current);
    // A skill id of 0 stands for a change without a skill, and the parameter then stays unset.
    if (change.SkillId != 0)
        into->set_param(std::to_string(change.SkillId));
}

}
