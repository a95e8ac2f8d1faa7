/*
 * Applies damage and heals to the board at once, while movement and freezes go into a script by
 * frame. Since some effects are worked out later than they are shown, it keeps records by unit
 * serial for later calls to consult: surplus healing, the last waypoint and the places on the way.
 * TakeScript moves the script out, so it comes last.
 */
#include "practice/game/rules/Shot.h"

#include "practice/game/rules/SortRecordsBy.h"

#include <algorithm>

namespace Practice::Game {
namespace {

template <class List>
void SortByFrame(List* list) {
    SortRecordsBy(list, [](const auto& record) { return record.frame_count(); });
}

}

Shot::Shot(Board& board, Unit* shooter) : State(board), Shooter(shooter) {}

float Shot::OpeningRate() const {
    return State.OpensGently
               ? 1 - State.Rules.Tables().DamageInfo()->GetAnnouncedRate(State.TurnCount - 1).value_or(0)
               : 1;
}

// The rates multiply instead of adding up: two guards of 0.5 leave a quarter of the damage, not
// none.
float Shot::TakenRate(const Unit& victim) const {
    float rate = 1 - State.Status(victim, StatusType::DamageReduceRate);
    for (const SkillUse& use : State.Uses)
        if (use.Team == victim.Team)
            rate *= 1 - use.Guard;
    if (victim.FaintTurns > 0)
        rate *= 1 + State.Rules.Tables().DamageInfo()->AdditionalEffectWhenDead().DamageRate;
    return rate;
}

int Shot::Deal(TeamType attackers, const Unit* attacker, Unit& victim, float amount,
               ControllableStatusType kind) {
    if (amount <= 0)
        return 0;
    // The flat reduction comes after the rates: a ruled amount of 40 with rates 1 and 0.5 and a
    // reduction of 3 gives 17. An amount of 5 would leave -0.5, which the floor below raises to 1.
    const float left = State.Rules.Ruled(kind, attackers, amount) * OpeningRate() * TakenRate(victim) -
                       State.Status(victim, StatusType::DamageReduce);
    const int damage = std::max(1, static_cast<int>(std::lround(left)));
    // Without the null test, damage without an attacker would match a shot without a shooter. The
    // tally is capped by hit points and shield, so it is taken before the loss; the returned
    // damage is not capped.
    if (attacker != nullptr && attacker == Shooter)
        DealtByShooter += std::min(damage, victim.Hp + victim.Shield);
    victim.Lose(damage);
    return damage;
}

void Shot::Heal(Unit& receiver, int frame, int amount) {
    // At 90 of 100 hit points, a heal of 30 has 20 to spare. The list stays in frame order, so
    // that MakeUpByLaterHeals uses the earliest surplus first.
    if (const int spare = receiver.Hp + amount - receiver.MaxHp; spare > 0)
        _spareHeals.insert(std::ranges::upper_bound(_spareHeals, frame, {}, &SpareHeal::Frame),
                           {receiver.Serial, frame, spare});
    receiver.Heal(amount);
}

void Shot::MakeUpByLaterHeals(Unit& victim, int frame, int loss) {
    for (SpareHeal& spare : _spareHeals) {
        if (spare.Receiver != victim.Serial || spare.Frame < frame)
            continue;
        // A loss of 15 against surpluses of 10 and 20 takes 10 and then 5, and leaves 15 for
        // another loss.
        const int used = std::min(loss, spare.Amount);
        victim.Heal(used);
        spare.Amount -= used;
        loss -= used;
    }
}

void Shot::AddWaypoint(const Unit& mover, int frame, Vector2 direction, float speed) {
    _movesUntil[mover.Serial] = frame;
    BusyUntil(frame);

    auto* waypoint = Script.add_positions();
    waypoint->set_frame_count(frame);
    waypoint->set_owner_serial(mover.Serial);
    Describe(mover.Position, waypoint->mutable_position());
    Describe(direction, waypoint->mutable_direction());
    waypoint->set_speed(speed);
}

void Shot::AddFreeze(const Unit& mover, int firstFrame, int lastFrame, float factor) {
    if (lastFrame < firstFrame)
        return;
    auto* freeze = Script.add_freeze_infos();
    freeze->set_owner_serial(mover.Serial);
    freeze->set_start_frame(firstFrame);
    freeze->set_end_frame(lastFrame);
    freeze->set_speed(factor);
}

// Overlapping freezes do not multiply: 0.5 and 0.2 give 0.2. Both end frames are included.
float Shot::FreezeFactor(const Unit& mover, int frame) const {
    float factor = 1;
    for (const auto& freeze : Script.freeze_infos())
        if (freeze.owner_serial() == mover.Serial && freeze.start_frame() <= frame &&
            frame <= freeze.end_frame())
            factor = std::min(factor, freeze.speed());
    return factor;
}

int Shot::MovesUntil(const Unit& mover) const {
    const auto found = _movesUntil.find(mover.Serial);
    return found != _movesUntil.end() ? found->second : -1;
}

std::vector<Contact> Shot::Victims() const {
    std::vector<Contact> victims;
    for (const Contact& hit : Hits)
        if (std::ranges::count(victims, hit.With, &Contact::With) == 0)
            victims.push_back(hit);
    return victims;
}

void Shot::Track(const Unit& unit, int frame, Vector2 place) {
    _tracks[unit.Serial][frame] = place;
}

Vector2 Shot::PlaceAt(const Unit& unit, int frame) const {
    const auto track = _tracks.find(unit.Serial);
    if (track == _tracks.end())
        return unit.Position;
    // The entry before the first later one is the last at or before the frame. With places at 10,
    // 11 and 12, frame 50 gives the one at 12 and frame 5 the one at 10.
    const auto later = track->second.upper_bound(frame);
    return (later == track->second.begin() ? later : std::prev(later))->second;
}

void Shot::MakeLateTurns() {
    for (const auto& [who, target, frame] : std::exchange(_lateTurns, {}))
        who->Facing = DirectionTo(PlaceAt(*who, frame), PlaceAt(*target, frame), who->Facing);
}

Wire::ShotResult Shot::TakeScript() {
    SortByFrame(Script.mutable_positions());
    SortByFrame(Script.mutable_move_extend_infos());
    SortByFrame(Script.mutable_hit_infos());
    SortByFrame(Script.mutable_combo_action_activates());
    SortByFrame(Script.mutable_combo_action_extends());
    SortByFrame(Script.mutable_combo_action_damages());
    SortByFrame(Script.mutable_sling_action_extends());
    SortByFrame(Script.mutable_sling_action_damages());
    for (auto& [serial, results] : *Script.mutable_skill_results())
        SortByFrame(results.mutable_skill_result_infos());
    return std::move(Script);
}

}
