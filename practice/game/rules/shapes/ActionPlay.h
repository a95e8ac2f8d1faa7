#pragma once

#include "practice/game/rules/shapes/Play.h"

namespace Practice::Game {

// What an action that is played in flight does to the flung monster.
struct FlightChange {
    int HoldUntil = 0;
    float AddedSpeed = 0;
};

// One activation of a monster's combo, sling or auto action. It writes the records of its family, so that a
// shape serves all three.
class ActionPlay final : public Play {
public:
    ActionPlay(Shot& shot, ActionFamily family, int actionId, Unit& owner, TeamType team);

    // The start of the action on the clients.
    void Activate(int frame);
    // An extend record; `index` may be one of the markers.
    void Mark(int index, int frame, const Unit* target, Vector2 place = {});
    void LockOn();
    // Turns the owner as its record tells the clients to.
    void TurnTo(const Unit* target);
    // A damage record, of whatever meaning.
    void AddAmount(int frame, int index, const Unit* target, int amount);
    void Hurt(Unit& victim, int frame, ActionTableType row, int index = 0) override;

    float Value(ActionTableType row, const Unit& receiver) const;
    // A flung owner stands still for so long after the start.
    void Hold(float seconds) { Change.HoldUntil = std::max(Change.HoldUntil, Start + Frames(seconds)); }
    // Toward the target or, without one, as it was set off.
    Vector2 Aim() const {
        return Target != nullptr ? DirectionTo(Owner.Position, Target->Position, Heading) : Heading;
    }

    const ActionFamily Family;
    int Start = 0;             // of its main move
    Unit* Target = nullptr;    // as the kind's aim has found it
    Unit* Activator = nullptr; // who has set a combo off
    Vector2 Heading;
    Common::Types::ActionRotateType Turning{};
    bool TurnsAtOnce = false; // as it is set off, and not with its main move
    bool IsAimForced = false; // by a skill
    int Volley = 0;           // of a sling action that goes off more than once

    // Some kinds show one hit a frame, and end with the frame of the last.
    bool HitsOneByOne = false;
    int LastHitFrame = 0;
    // The share of its hit points that a victim loses on top.
    float ShareOfMonster = 0;
    float ShareOfSummoner = 0;
    FlightChange Change;

private:
    int _actionId;
    int _activation = 0; // its frame
    Wire::ShotResult::AutoActionResultInfo* _autoResult = nullptr;
};

}
