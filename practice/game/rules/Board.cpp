/*
 * Holds the operations that change and question a board: its units, walls, skills, buffs, mana and
 * free space. The constructor lays the outline walls and derives the floor from them, and
 * ClearOfWalls and RoomAhead measure against that floor. Units and walls draw their serials from
 * the same source, so a serial names one thing among both. Hit points and buff values come through
 * Rules, while TurnOrder settles who is next without looking at the board.
 */
#include "practice/game/rules/Board.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/BuffInfo.h"
#include "staticdata/records/battle/InGameInfo.h"
#include "staticdata/records/battle/MinionInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/MpInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <algorithm>
#include <cmath>

namespace Practice::Game {
namespace {

// The outline comes as top, bottom, left, right.
Box FloorBetween(const std::vector<Wall>& outline) {
    // Gives the inner face of a wall. A left wall centred at X -10 and a right one at 10, each
    // with a half width of 1, leave a floor from -9 to 9. Fewer than four walls throw.
    const auto edge = [&](size_t wall, float inward) {
        return outline.at(wall).Area.Centre + outline.at(wall).Area.HalfExtents * inward;
    };
    const Vector2 low(edge(2, 1).X, edge(1, 1).Y);
    const Vector2 high(edge(3, -1).X, edge(0, -1).Y);
    return {(low + high) * 0.5f, (high - low) * 0.5f};
}

// Moves a circle out of a box, or leaves it alone if it does not overlap.
Vector2 OutOf(const Box& box, Vector2 place, float radius) {
    const Vector2 closest = box.ClosestTo(place);
    if (closest != place)
        return Vector2::Distance(place, closest) < radius ? closest + DirectionTo(closest, place) * radius
                                                          : place;
    // The centre lies in the box, so it leaves through the nearest side. With half extents 4 by 1
    // around the origin and a radius of 0.2, (3, 0.5) has 1 to go in X and 0.5 in Y, and ends at
    // (3, 1.2).
    const Vector2 offset = place - box.Centre;
    if (box.HalfExtents.X - std::abs(offset.X) < box.HalfExtents.Y - std::abs(offset.Y))
        return {box.Centre.X + std::copysign(box.HalfExtents.X + radius, offset.X), place.Y};
    return {place.X, box.Centre.Y + std::copysign(box.HalfExtents.Y + radius, offset.Y)};
}

}

SkillCard* Side::FindSkill(int id) {
    const auto found = std::ranges::find(Skills, id, [](const SkillCard& card) { return card.Info->Id; });
    return found != Skills.end() ? &*found : nullptr;
}

TeamType TurnOrder::Advance(TeamType last) {
    // A promised turn comes before all else and is used up by being given.
    if (Promised)
        return *std::exchange(Promised, std::nullopt);
    // An empty sequence passes through this unharmed: the position becomes 0, which is still not
    // below the size, and the fallback decides.
    if (Repeats && At >= Sequence.size())
        At = 0;
    return At < Sequence.size() ? Sequence[At++] : Only.value_or(Other(last));
}

Board::Board(Numbers numbers) : Rules(std::move(numbers)) {
    for (const auto& wall : Rules.Tables().GetInGameInfo()->OutlineWalls) {
        AddWall(*wall);
        Walls.back().IsOutline = true;
    }
    // FloorBetween goes by position in the list, so this relies on the outline walls being the
    // first ones added.
    _floor = FloorBetween(Walls);
    const auto mana = Rules.Tables().MpInfo();
    ManaPerTurn = mana->TurnChange;
    for (Side& side : _sides)
        side.Mana = mana->StartPoint;
    // Black opens unless the caller promises the turn to another team, as a stage does.
    Order.Promised = TeamType::Black;
}

// Takes the position as given, without moving it clear of walls. A summoner gets no Move, so code
// that reads it has to expect null.
Unit& Board::Add(TeamType team, int id, int level, Vector2 position) {
    const Data::Actor::ActorInfo& info = *Rules.Tables().ActorInfos()[id];
    const bool isSummoner = info.Type == Common::Types::ActorType::Summoner;
    Unit unit{.Serial = NextSerial(),
              .Id = id,
              .Level = level,
              .Team = team,
              .Role = isSummoner ? Unit::Kind::Summoner : Unit::Kind::Monster,
              .Info = &info,
              .Move = isSummoner ? nullptr : &*Rules.Tables().MoveInfos()[info.GetMoveInfoId()],
              .Position = position,
              .Facing = Forward(team),
              .Size = info.DefenseSize};
    // FullHp reads the id, level, team and role, so the unit has to be filled in first.
    unit.Hp = unit.MaxHp = FullHp(unit);
    return Units.emplace_back(std::move(unit));
}

// Unlike Add, it moves the place clear of walls, and it sets neither Info nor Move, as a minion
// has no row among the actors.
Unit& Board::AddMinion(TeamType team, int id, int level, Vector2 position) {
    const float size = Rules.Tables().MinionInfos()[id]->Size;
    const auto hp = static_cast<int>(
        Rules.Ruled(ControllableStatusType::MinionHp, team, static_cast<float>(Rules.MinionHp(id, level))));
    return Units.emplace_back(Unit{.Serial = NextSerial(),
                                   .Id = id,
                                   .Level = level,
                                   .Team = team,
                                   .Role = Unit::Kind::Minion,
                                   .Position = ClearOfWalls(position, size),
                                   .Facing = Forward(team),
                                   .Size = size,
                                   .Hp = hp,
                                   .MaxHp = hp});
}

void Board::AddSkill(TeamType team, int id, int level) {
    SideOf(team).Skills.push_back({&*Rules.Tables().SkillInfos()[id], level});
}

const Wall& Board::AddWall(const Data::WallInfo& wall) {
    return Walls.emplace_back(Wall{NextSerial(), {wall.Position, wall.HalfExtents}, false, wall.ModelPath});
}

int Board::FullHp(const Unit& actor) const {
    const auto status =
        actor.IsSummoner() ? ControllableStatusType::SummonerHp : ControllableStatusType::MonsterHp;
    // The cast drops the fraction, so 112.9 becomes 112.
    return static_cast<int>(
        Rules.Ruled(status, actor.Team, static_cast<float>(Rules.ActorRow(actor.Id, actor.Level).Hp)));
}

Unit* Board::Find(int serial) {
    const auto found = std::ranges::find(Units, serial, &Unit::Serial);
    return found != Units.end() ? &*found : nullptr;
}

Unit* Board::Summoner(TeamType team) {
    for (Unit& unit : Units)
        if (unit.IsSummoner() && unit.Team == team)
            return &unit;
    return nullptr;
}

// Includes monsters that are out, whereas Bodies leaves those out but takes in the summoner and
// minions.
std::vector<Unit*> Board::Monsters(TeamType team) {
    std::vector<Unit*> monsters;
    for (Unit& unit : Units)
        if (unit.IsMonster() && unit.Team == team)
            monsters.push_back(&unit);
    return monsters;
}

std::vector<Unit*> Board::Bodies(TeamType team) {
    std::vector<Unit*> bodies;
    for (Unit& unit : Units)
        if (!unit.IsOut && unit.Team == team)
            bodies.push_back(&unit);
    return bodies;
}

// Each buff counts once per stack: a value of 10 held twice and one of 5 held once make 25.
float Board::Status(const Unit& unit, StatusType type) const {
    float sum = 0;
    for (const Buff& buff : unit.Buffs)
        if (std::ranges::count(buff.Info->TypeList, type) > 0)
            sum += Rules.BuffValue(buff.Info->Id, buff.Level, type) * static_cast<float>(buff.Stacks);
    return sum;
}

void Board::AddBuff(Unit& unit, const std::string& id, int level, int stacks) {
    if (unit.IsMinion() || !Rules.Tables().BuffInfos().Exist(id))
        return;
    const Data::BuffInfo* info = Rules.Tables().BuffInfos()[id].get();
    const auto stacksHeld = [&] {
        int held = 0;
        for (const Buff& buff : unit.Buffs)
            held += buff.Info == info ? buff.Stacks : 0;
        return held;
    };
    if (info->MaxStackCount > 0) {
        // With a limit of 3 and entries of 2 and 1, adding 2 drops the older entry and ends at 3.
        // Capping the new stacks first means the loop stops at the latest when no entry is left to
        // find.
        stacks = std::min(stacks, info->MaxStackCount);
        while (stacksHeld() + stacks > info->MaxStackCount)
            unit.Buffs.erase(std::ranges::find(unit.Buffs, info, &Buff::Info));
    }
    // Each addition is an entry of its own with its own turns to live; it does not renew the
    // earlier ones.
    unit.Buffs.push_back({info, info->GetLevel(level), stacks, info->AliveTurn});
}

void Board::ChangeMana(TeamType team, int delta, Common::Types::ChangeMpReason reason, int skillId) {
    Side& side = SideOf(team);
    const int before = side.Mana;
    side.Mana = std::clamp(before + delta, 0, Rules.Tables().MpInfo()->MaxPoint);
    // Logs what really changed: at 9 of 10, a gain of 3 is noted as 1. A change that the limits
    // swallow whole is still noted, as 0.
    if (delta != 0)
        side.ManaChanges.push_back({reason, side.Mana - before, side.Mana, skillId});
}

// The hit points must be below the threshold: at 0.5 of 100, a summoner rages at 49 but not at 50.
bool Board::IsRaging(TeamType team) const {
    const Unit* summoner = Summoner(team);
    return SummonersRage && summoner != nullptr &&
           static_cast<float>(summoner->Hp) <
               static_cast<float>(summoner->MaxHp) * Rules.Tables().MpInfo()->RageModeHpThreshold;
}

bool Board::CanBeMoved(const Unit& unit) const {
    return unit.IsMonster() && std::ranges::none_of(Uses, [&](const SkillUse& use) {
               return use.PinsTarget && use.Target == unit.Serial;
           });
}

Vector2 Board::PlaceOf(const SkillUse& use) const {
    // The owner must still be on the board. Reset ends all uses before a step can remove units.
    return use.FollowsOwner ? Find(use.Owner)->Position : use.Place;
}

Vector2 Board::ClearOfWalls(Vector2 place, float radius) const {
    radius += 0.005f; // a guide line does not see a wall that it touches from the start
    // Shrunk by the radius, so that a centre inside it keeps the whole circle on the floor.
    const Box room{_floor.Centre, _floor.HalfExtents - Vector2(radius, radius)};
    place = room.ClosestTo(place);
    for (const Wall& wall : Walls)
        if (!wall.IsOutline)
            place = room.ClosestTo(OutOf(wall.Area, place, radius));
    return place;
}

float Board::RoomAhead(Vector2 from, Vector2 direction, float radius) const {
    // Starts from the floor's diagonal, which is 10 for half extents of 3 and 4, and so stays
    // finite when no wall lies ahead.
    float room = 2 * _floor.HalfExtents.Length();
    for (const Wall& wall : Walls)
        if (const auto approach = ApproachBox(from, direction, wall.Area, radius))
            room = std::min(room, approach->Distance);
    return room;
}

std::optional<TeamType> Board::Winner() const {
    // The team whose turn it is comes first, so it wins if both summoners are down. A side without
    // a summoner has not lost.
    for (const TeamType team : {Turn, Other(Turn)})
        if (const Unit* enemy = Summoner(Other(team)); enemy != nullptr && enemy->Hp <= 0)
            return team;
    return std::nullopt;
}

}
