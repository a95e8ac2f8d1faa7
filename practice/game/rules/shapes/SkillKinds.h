#pragma once

#include "practice/game/rules/shapes/SkillPlay.h"

#include <span>
#include <typeindex>

namespace Practice::Game {

// The skill that gives another turn has no kind of record: it is known by its id.
inline constexpr int NextTurnSkillId = 90099;

// One row of the table of kinds: what a skill does at each moment of a turn, if anything.
struct SkillKind {
    using Step = void (*)(SkillPlay&);
    using Moment = Step SkillKind::*;

    std::type_index RecordType;
    Shape Form;
    Step Cast = nullptr;         // before the flight
    Step Land = nullptr;         // after the actions of its shot; an instant skill lands at once
    Step BetweenTurns = nullptr; // at the end of every turn while it lasts, before the deaths
    Step AfterStrike = nullptr;  // and after them
};

std::span<const SkillKind> SkillKinds();
// None for the empty slot.
const SkillKind* FindSkillKind(const Data::Skill::SkillInfo& skill);

void PlaySkill(Shot& shot, SkillUse& use, SkillKind::Moment moment);
// All that run, in the order of their casts.
void PlaySkills(Shot& shot, SkillKind::Moment moment);
// Takes back what they did to their owners.
void DropEndedSkills(Board& board);
// When a turn begins: the heals that the last one has promised, and the buffs that they renew.
void RefreshByTonic(Board& board, Wire::AddBuffInfo& renewals);

}
