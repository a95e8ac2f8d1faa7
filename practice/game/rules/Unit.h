#pragma once

#include "practice/game/rules/Geometry.h"
#include "practice/game/rules/Numbers.h"

#include <vector>

namespace Practice::Game {

constexpr TeamType Other(TeamType team) {
    return team == TeamType::Black ? TeamType::White : TeamType::Black;
}
// Toward the other side.
constexpr Vector2 Forward(TeamType team) {
    return team == TeamType::Black ? Vector2::Up : Vector2::Down;
}

struct Buff {
    const Data::BuffInfo* Info;
    int Level;
    int Stacks;
    int TurnsLeft; // of its holder's side
};

// A summoner, a monster or a minion on the board. One without hit points has fallen, but stays solid until
// the turn ends; then it is out.
struct Unit {
    enum class Kind { Summoner, Monster, Minion };

    bool IsSummoner() const { return Role == Kind::Summoner; }
    bool IsMonster() const { return Role == Kind::Monster; }
    bool IsMinion() const { return Role == Kind::Minion; }
    bool IsStanding() const { return !IsOut && Hp > 0; }

    float DefenseSize() const { return Size * Scale; }
    // Of monsters.
    float AttackSize() const;
    float ComboSize() const;
    Common::Types::SizeType SizeType() const;

    // The shield goes first.
    void Lose(int damage);
    void Heal(int amount);
    void AddShield(int amount, int turns);

    int Serial = 0;
    int Id = 0;
    int Level = 1;
    TeamType Team = TeamType::Black;
    Kind Role = Kind::Monster;
    const Data::Actor::ActorInfo* Info = nullptr; // none for a minion
    const Data::MoveInfo* Move = nullptr;         // of a monster

    Vector2 Position;
    Vector2 Facing;
    float Size = 0;
    float Scale = 1;

    int Hp = 0;
    int MaxHp = 0;
    int Shield = 0;
    int ShieldTurns = 0; // of the other side; 0: until it is used up
    std::vector<Buff> Buffs;
    bool IsOut = false;

    int FaintTurns = 0;      // of a summoner
    int ShotIn = 0;          // turns of its side until a monster may be flung again
    int ReviveIn = 0;        // and until it is back
    bool IsCaptured = false; // a turn of its side has begun since it died
    int SealedTurns = 0;     // of either side, without its combo

    // Of a minion: whose action made it, and for how many turns of its side it stays.
    int Maker = 0;
    ActionFamily MadeBy = ActionFamily::Sling;
    int TurnsLeft = 0;
    bool IsDismissed = false; // for new ones: a client takes it away by itself, and must not hear of it again
};

}
