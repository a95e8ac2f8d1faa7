#pragma once

#include "practice/game/rules/Shot.h"

#include <limits>

namespace Practice::Game {

// The ways in which the results of an action or a skill are laid out.
enum class Shape {
    Strike,   // markers that name the target, and a damage for each victim in a circle or a strip
    Missiles, // where and when each ends, and damage on arrival
    Homing,   // at most one damage for each missile
    Dash,     // the target, then the places that somebody is taken to
    Gift,     // one record for each receiver
    Minions,  // a place, a serial and hit points for each
    Blast,    // a skill's attack, the keys of its kind, and damage as for a strike
    Status,   // a few fixed entries, or none
    Lasting,  // a blast or a status, then more under the same serial in later turns
};

inline constexpr float AnyDistance = std::numeric_limits<float>::infinity();

// The one whose rim is nearest, within the reach; a fallen one only when none stands.
Unit* Nearest(const std::vector<Unit*>& units, Vector2 from, float reach = AnyDistance);

// An action or a skill while its results are written.
class Play {
public:
    virtual ~Play() = default;

    // With the value that its table has for this kind of row.
    virtual void Hurt(Unit& victim, int frame, ActionTableType row, int index = 0) = 0;

    std::vector<Unit*> Enemies() const;
    std::vector<Unit*> EnemiesAround(Vector2 centre, float radius) const;
    // Nearest first.
    std::vector<Unit*> EnemiesAlong(Vector2 from, Vector2 direction, float length, float radius) const;
    // The side's living monsters.
    std::vector<Unit*> Mates() const;

    Shot& Now;
    Board& State;
    Unit& Owner;
    const TeamType Team; // for which it is played: a traitor's combo is not its own side's

protected:
    Play(Shot& shot, Unit& owner, TeamType team) : Now(shot), State(shot.State), Owner(owner), Team(team) {}
};

}
