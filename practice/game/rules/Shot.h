#pragma once

#include "practice/game/rules/WireForms.h"
#include "protocol/battle/ShotResult.pb.h"

#include <cmath>
#include <map>

namespace Practice::Game {

inline constexpr float FrameSeconds = 1.0f / 60;

inline int Frames(float seconds) {
    return static_cast<int>(std::lround(seconds / FrameSeconds));
}

// A moving monster meets somebody.
struct Contact {
    int Frame = 0;
    Unit* With = nullptr;
    Vector2 From; // where the monster is
    Vector2 Heading;
    int Damage = 0;
};

// A shot while it is worked out: the board changes at once, and the script says when the clients show it.
class Shot {
public:
    // An instant skill and a skipped turn have no shooter.
    explicit Shot(Board& board, Unit* shooter = nullptr);

    // The amount goes through the rules of the attacking side and the victim's defences. Gives what is left
    // of it, in whole points.
    int Deal(TeamType attackers, const Unit* attacker, Unit& victim, float amount,
             ControllableStatusType kind);
    // The clients show it at that frame.
    void Heal(Unit& receiver, int frame, int amount);
    // For a loss that is worked out late but shown at that frame: on the clients it leaves room for what the
    // heals after it had too much.
    void MakeUpByLaterHeals(Unit& victim, int frame, int loss);
    // Something happens at that frame, and what waits for calm comes after it.
    void BusyUntil(int frame) { CalmFrame = std::max(CalmFrame, frame); }

    void AddWaypoint(const Unit& mover, int frame, Vector2 direction, float speed);
    void AddFreeze(const Unit& mover, int firstFrame, int lastFrame, float factor);
    float FreezeFactor(const Unit& mover, int frame) const;
    // The frame of its last waypoint; -1 when it has none.
    int MovesUntil(const Unit& mover) const;

    Unit* FirstHit() const { return Hits.empty() ? nullptr : Hits.front().With; }
    // Each once, with its first contact.
    std::vector<Contact> Victims() const;
    // Where the unit is at that frame of its way.
    void Track(const Unit& unit, int frame, Vector2 place);
    // One that has not set out by then is still where it will set out from.
    Vector2 PlaceAt(const Unit& unit, int frame) const;
    // A turn to somebody whom an action that is worked out later may have moved by that frame.
    void TurnLater(Unit& unit, const Unit& target, int frame) {
        _lateTurns.push_back({&unit, &target, frame});
    }
    void MakeLateTurns();

    // With all its lists in the order of their frames.
    Wire::ShotResult TakeScript();

    Board& State;
    Unit* const Shooter;
    Wire::ShotResult Script;

    std::vector<Contact> Hits;   // of the shooter
    std::vector<Contact> Combos; // that were set off, and are still to be played
    std::vector<int> HaveComboed;
    int HoldUntil = 0; // the shooter waits for a skill
    int StopFrame = 0;
    int CalmFrame = 0;
    int DealtByShooter = 0;
    int Kills = 0; // of the side on turn

private:
    struct SpareHeal {
        int Receiver = 0;
        int Frame = 0;
        int Amount = 0; // beyond full hit points
    };

    struct LateTurn {
        Unit* Who;
        const Unit* Target;
        int Frame;
    };

    float OpeningRate() const;
    float TakenRate(const Unit& victim) const;

    std::map<int, int> _movesUntil;
    std::map<int, std::map<int, Vector2>> _tracks; // by serial and frame
    std::vector<SpareHeal> _spareHeals;            // by frame
    std::vector<LateTurn> _lateTurns;
};

}
