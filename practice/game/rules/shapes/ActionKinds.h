#pragma once

#include "practice/game/rules/shapes/ActionPlay.h"

#include <functional>
#include <span>
#include <typeindex>

namespace Common::StaticData::Action {
struct MonsterActionInfo;
}

namespace Practice::Game {

// Whom an action goes for.
enum class Aim {
    Self,        // nobody: it plays around its owner, or spreads over all enemies
    Met,         // whom the flung owner has met
    FirstHit,    // the enemy that the shooter hits first; the nearest when it hits none
    Nearest,     // enemy, within the kind's reach
    WeakestMate, // that is hurt
    Summoner,    // of its side
};

enum class Timing {
    InFlight,   // at the contact, and the flight goes on from what it does
    AtTouch,    // a combo that is shown from the touch on, but worked out when the flight is known
    EndsFlight, // a sling action in the flight's place
    AtStop,     // when all is calm
};

// One row of the table of kinds.
struct ActionKind {
    using Record = Data::Action::MonsterActionInfo;

    std::type_index RecordType;
    Shape Form;
    Aim Aims;
    Timing Usually;
    std::function<void(ActionPlay&, const Record&)> Write;

    // What differs from record to record.
    bool (*Pushes)(const Record&);
    int (*Limit)(const Record&);
    float (*Reach)(const Record&);
    bool (*IsSetOffBy)(const Record&, const Unit& owner, const Unit& met);
    bool (*HealsOwner)(const Record&);
};

std::span<const ActionKind> ActionKinds();

// A monster's action of one family, if it has one.
struct ActionOf {
    explicit operator bool() const { return Kind != nullptr; }
    // Whatever moves others waits for the stop.
    Timing When() const;
    // Of a sling action: how often a shot, and by whom.
    int Limit() const { return Kind->Limit(*Record); }
    bool IsSetOffBy(const Unit& owner, const Unit& met) const {
        return Kind->IsSetOffBy(*Record, owner, met);
    }

    const ActionKind::Record* Record = nullptr;
    const ActionKind* Kind = nullptr;
};

ActionOf FindAction(const Board& board, const Unit& monster, ActionFamily family);
// Whether this use of a skill turns the monster's combo on its target.
bool IsDrawnBy(const Board& board, const SkillUse& use, const Unit& monster);
// Its combo, if that can go off now; it then cannot again in this shot.
ActionOf TakeCombo(Shot& shot, const Unit& monster);

// The contact is the activator's with the combo's owner.
FlightChange PlayCombo(Shot& shot, ActionOf combo, const Contact& contact, Unit& activator);
FlightChange PlaySling(Shot& shot, ActionOf sling, const Contact& contact, int volley);
void PlayAuto(Shot& shot, ActionOf action, Unit& owner, int frame);

}
