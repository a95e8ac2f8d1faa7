#pragma once

#include "practice/game/rules/Unit.h"
#include "staticdata/records/battle/DamageInfo.h"
#include "staticdata/records/battle/WallInfo.h"

#include <array>
#include <deque>
#include <optional>

namespace Practice::Game {

struct Wall {
    int Serial = 0;
    Box Area;
    bool IsOutline = false;
    std::string ModelPath;
};

struct SkillCard {
    const Data::Skill::SkillInfo* Info = nullptr;
    int Level = 1;
    int CoolTime = 0;
};

struct ManaChange {
    Common::Types::ChangeMpReason Reason;
    int Delta;
    int Current;
    int SkillId = 0;
};

struct Side {
    SkillCard* FindSkill(int id);

    std::vector<SkillCard> Skills;
    int Mana = 0;
    bool PaysForSkills = true; // the computer of a stage keeps a budget of its own
    bool SummonerStrikes = true;
    int Kills = 0;

    bool Revives = true;
    // Only while fewer than so many live, and no more than so many a turn.
    struct RevivalLimits {
        int AliveBelow;
        int PerTurn;
    };
    std::optional<RevivalLimits> Revival;

    // What the clients have not been told yet.
    std::vector<ManaChange> ManaChanges;
    int HpPaid = 0;
};

// A skill from its cast until it is over, and what it means for others meanwhile.
struct SkillUse {
    int Serial = 0;
    const Data::Skill::SkillInfo* Info = nullptr;
    int Level = 1;
    TeamType Team = TeamType::Black;
    int Owner = 0;
    int Target = 0;
    Vector2 Place;
    bool IsInstant = false;
    bool HasLanded = false;

    int Age = 0;       // turns of its side that have ended since the cast
    int TurnsLeft = 0; // it is over when a turn ends that leaves none
    bool CountsBothSides = false;
    int EndsWith = 0; // the unit whose death ends it
    bool IsOver = false;

    int Stacks = 0;
    float Scale = 1;            // of its owner
    float Guard = 0;            // the share of damage that its side is spared
    float Drag = 0;             // slows enemies that slide within
    float Radius = 0;           // this distance of its place
    bool FollowsOwner = false;  // whose place is then the use's
    bool PinsTarget = false;    // nothing moves it
    bool DrawsCombos = false;   // to its target
    bool SetsOffCombo = false;  // its owner's, without a touch
    std::vector<int> ToRefresh; // who is healed when the next turn begins
};

// What this turn's skills and combos do for the flung monster.
struct Boost {
    float SpeedRate = 0;
    float HitDampingSaved = 0;
    float DamageRate = 0;
    float DamageRatePerHit = 0;
    float BackHitRate = 0;
    const std::vector<Data::RecordPart<Data::DamageInfo::HitCountValueRate>>* HitCountRates = nullptr;
};

// Who is next: a side that was promised the turn, else the sequence, else the only side, else the other one.
struct TurnOrder {
    TeamType Advance(TeamType last);

    std::optional<TeamType> Promised;
    std::vector<TeamType> Sequence;
    size_t At = 0;
    bool Repeats = false;
    std::optional<TeamType> Only;
};

// The whole state of a battle. A copy is a battle of its own, on which a shot can be tried.
//
//     Board board;
//     board.Add(TeamType::White, 1, 1, {0, 19});
//     const int shooter = board.Add(TeamType::Black, 908, 1, {0, -9}).Serial;
class Board {
public:
    // With the outline walls and the first mana, and Black to shoot first.
    explicit Board(Numbers numbers = Numbers());

    // These throw for a card that the tables lack.
    Unit& Add(TeamType team, int id, int level, Vector2 position);
    Unit& AddMinion(TeamType team, int id, int level, Vector2 position);
    void AddSkill(TeamType team, int id, int level);
    const Wall& AddWall(const Data::WallInfo& wall);
    int NextSerial() { return ++_lastSerial; }
    // With the rules that hold now.
    int FullHp(const Unit& actor) const;

    Unit* Find(int serial);
    const Unit* Find(int serial) const { return const_cast<Board*>(this)->Find(serial); }
    Unit* Summoner(TeamType team);
    const Unit* Summoner(TeamType team) const { return const_cast<Board*>(this)->Summoner(team); }
    // Also the dead.
    std::vector<Unit*> Monsters(TeamType team);
    // All of a side that can be hit.
    std::vector<Unit*> Bodies(TeamType team);
    Side& SideOf(TeamType team) { return _sides[team == TeamType::White]; }
    const Side& SideOf(TeamType team) const { return _sides[team == TeamType::White]; }

    float Status(const Unit& unit, StatusType type) const;
    // The oldest stacks give way. An unknown buff is none.
    void AddBuff(Unit& unit, const std::string& id, int level, int stacks = 1);
    void ChangeMana(TeamType team, int delta, Common::Types::ChangeMpReason reason, int skillId = 0);
    bool IsRaging(TeamType team) const;
    bool CanBeMoved(const Unit& unit) const;
    Vector2 PlaceOf(const SkillUse& use) const;

    // Between the outline walls.
    const Box& Floor() const { return _floor; }
    // The nearest place at which a body of that size touches no wall.
    Vector2 ClearOfWalls(Vector2 place, float radius) const;
    // How far such a body gets.
    float RoomAhead(Vector2 from, Vector2 direction, float radius) const;
    // The side whose enemy summoner is dead; when both are, the one on turn.
    std::optional<TeamType> Winner() const;

    Numbers Rules;
    int Elo = 0; // by which a death is reckoned
    bool SummonersFaint = true;
    bool SummonersRage = true;
    bool OpensGently = true; // the first turns deal less
    int ManaPerTurn = 0;
    int ManaGrowsFromTurn = 0;

    std::deque<Unit> Units; // adding one moves none
    std::vector<Wall> Walls;
    std::vector<SkillUse> Uses;

    int TurnCount = 0;
    TeamType Turn = TeamType::Black;
    TurnOrder Order;
    int Shooter = 0; // who is picked
    Boost Boosted;

private:
    std::array<Side, 2> _sides;
    Box _floor;
    int _lastSerial = 0;
};

}
