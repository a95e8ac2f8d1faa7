#pragma once

#include "practice/game/rules/Numbers.h"
#include "protocol/battle/ShotResult.pb.h"

#include <span>

// What can be wrong with the script of an action, whichever family's it is.
//
//     for (const ScriptFlaw& flaw : ScriptFlaws())
//         Spoil(shot, ActionFamily::Combo, flaw);
struct ScriptFlaw {
    // Of a script: a hit, or an event with its place.
    struct Record {
        bool IsHit;
        bool IsFirst, IsLast; // of its list
        int Frame, Index, Target;
        float X;
        int Copies = 1;
    };

    const char* Name;
    void (*Spoil)(Record&);
};

std::span<const ScriptFlaw> ScriptFlaws();
// All actions of that family in the shot.
void Spoil(Common::Protocol::Battle::ShotResult& shot, Practice::Game::ActionFamily family,
           const ScriptFlaw& flaw);
