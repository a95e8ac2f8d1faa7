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
    Vector2 ShooterPlaceAt(int frame) const;

    // With all its lists in the order of their frames.
    Wire::ShotResult TakeScript();

    Board& State;
    Unit* const Shooter;
    Wire::ShotResult Script;

    std::vector<Contact> Hits;   // of the shooter
    std::vector<Contact> Combos; // that were set off, and are still to be played
    std::vector<int> HaveComboed;
    std::vector<Vector2> Track; // the shooter's place, frame by frame
    int HoldUntil = 0;          // the shooter waits for a skill
    int StopFrame = 0;
    int CalmFrame = 0;
    int DealtByShooter = 0;
    int Kills = 0; // of the side on turn

private:
    float OpeningRate() const;
    float TakenRate(const Unit& victim) const;

    std::map<int, int> _movesUntil;
};

}
