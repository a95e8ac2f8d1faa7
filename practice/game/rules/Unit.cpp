/*
 * Works out a monster's sizes from its records, and applies damage, healing and shield to one
 * unit's own counters.
 */
#include "practice/game/rules/Unit.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

#include <algorithm>

namespace Practice::Game {

float Unit::AttackSize() const {
    return Move->AttackSize * Scale;
}

float Unit::ComboSize() const {
    return Info->ComboSize * Scale;
}

Common::Types::SizeType Unit::SizeType() const {
    return Info->PusingInfo != nullptr ? Info->PusingInfo->SizeType : Common::Types::SizeType::Small;
}

// With a shield of 30 and 50 hit points, 45 damage uses up the shield and leaves 35 hit points.
void Unit::Lose(int damage) {
    const int absorbed = std::min(Shield, damage);
    Shield -= absorbed;
    Hp = std::max(0, Hp - (damage - absorbed));
}

void Unit::Heal(int amount) {
    Hp = std::min(MaxHp, Hp + amount);
}

void Unit::AddShield(int amount, int turns) {
    if (amount <= 0)
        return;
    Shield += amount;
    ShieldTurns = std::max(ShieldTurns, turns);
}

}
