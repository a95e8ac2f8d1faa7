/*
 * Carries out the effects of one skill use on units and writes them into the shot's script. Hurt,
 * Heal, GiveBuff and GiveShield change the unit first and then call Add, so an entry can hold the
 * outcome. Add files each entry under the use's serial. Start is read at the time of the call, so
 * a caller that wants another moment sets it before calling Attack, GiveBuff or GiveShield.
 */
#include "practice/game/rules/shapes/SkillPlay.h"

#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Practice::Game {

// The owner that Find returns is dereferenced at once, so use.Owner must name a unit in the state.
// With a CalmFrame of 40, Start is 41.
SkillPlay::SkillPlay(Shot& shot, SkillUse& use)
    : Play(shot, *shot.State.Find(use.Owner), use.Team), Use(use), Summoner(*shot.State.Summoner(use.Team)),
      Start(shot.CalmFrame + 1) {}

void SkillPlay::Add(Key key, int frame, const Unit* target, std::optional<int> value, Vector2 place) {
    // BetweenTurns is the largest int and no real moment, so it must not reach BusyUntil. The
    // entry still carries it as its frame count.
    if (frame != BetweenTurns)
        Now.BusyUntil(frame);
    auto* entry = (*Now.Script.mutable_skill_results())[Use.Serial].add_skill_result_infos();
    entry->mutable_param()->set_key(static_cast<int>(key));
    // Without a value the field stays unset, while a value of 0 is written as "0".
    if (value)
        entry->mutable_param()->set_value(std::to_string(*value));
    entry->set_owner_serial(Owner.Serial);
    entry->set_target_serial(target != nullptr ? target->Serial : 0);
    entry->set_frame_count(frame);
    entry->set_skill_serial(Use.Serial);
    Describe(place, entry->mutable_position());
}

void SkillPlay::Hurt(Unit& victim, int frame, ActionTableType row, int index) {
    HurtBy(victim, frame,
           Value(row == ActionTableType::SubDamage ? SkillParamType::SubDamage : SkillParamType::Damage,
                 victim));
}

void SkillPlay::HurtBy(Unit& victim, int frame, float amount) {
    // A rate of 0.2 turns 100 into 120.
    amount *= 1 + State.Status(Owner, StatusType::SkillDamageRate);
    Add(Key::Damage, frame, &victim,
        Now.Deal(Team, nullptr, victim, amount, ControllableStatusType::SkillDamage));
}

void SkillPlay::Heal(Unit& receiver, int frame, int amount) {
    Now.Heal(receiver, frame, amount);
    Add(Key::HpDelta, frame, &receiver, amount);
}

void SkillPlay::GiveBuff(Unit& receiver, const std::string& id, int stacks) {
    State.AddBuff(receiver, id, Use.Level, stacks);
    Add(Key::Buff, Start, &receiver, stacks);
}

// The entry holds the whole shield, not what is added.
void SkillPlay::GiveShield(Unit& receiver, int turns) {
    // The cast drops the fraction: 12.9 adds 12.
    receiver.AddShield(static_cast<int>(Value(SkillParamType::Shield, receiver)), turns);
    Add(Key::Shield, Start, &receiver, receiver.Shield);
}

// Subscripting the map creates an empty result for the serial, and leaves one that Add has filled
// as it is.
void SkillPlay::ActBetweenTurns() {
    Now.Script.add_interval_actions(Use.Serial);
    // A skipped turn is played only when it has results, be they none.
    (*Now.Script.mutable_skill_results())[Use.Serial];
}

float SkillPlay::Value(SkillParamType row, const Unit& receiver) const {
    return State.Rules.SkillValue(Use.Info->Id, Use.Level, row, receiver.IsSummoner());
}

// A null target is written as serial 0 at the zero position.
int SkillPlay::Attack(const Unit* target) {
    Add(Key::Attack, Start, target, {}, target != nullptr ? target->Position : Vector2::Zero);
    return Start + Frames(Use.Info->ProcessTime());
}

Unit& SkillPlay::MarkFirstHit() {
    if (Now.Hits.empty())
        return Owner;
    // A script that already has a situation gets no marking, so a second call does not repeat it.
    if (Now.Script.situations().empty()) {
        auto* marking = Now.Script.add_situations();
        marking->set_type(static_cast<int>(Common::Types::SituationType::FirstSkillMarking));
        marking->set_frame(Now.Hits.front().Frame);
    }
    return *Now.FirstHit();
}

// Minions are left out of the hit and the nearest, but a target that was picked is taken as it is.
// With nobody found the use's target becomes 0.
Unit* SkillPlay::ChooseEnemy() {
    std::vector<Unit*> actors = Enemies();
    std::erase_if(actors, [](const Unit* enemy) { return enemy->IsMinion(); });
    Unit* enemy = State.Find(Use.Target);
    if (enemy == nullptr && !Now.Hits.empty() && !Now.FirstHit()->IsMinion())
        enemy = &MarkFirstHit();
    if (enemy == nullptr)
        enemy = Nearest(actors, Owner.Position);
    Use.Target = enemy != nullptr ? enemy->Serial : 0;
    return enemy;
}

}
