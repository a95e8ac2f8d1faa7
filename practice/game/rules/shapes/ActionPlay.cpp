/*
 * Writes one activation of a monster's action into the shot's script, choosing the records by
 * family: combo and sling actions have lists of their own, while an auto action gathers typed
 * parameters in a single result. Activate has to come first, since it keeps the frame that TurnTo
 * may look back to and opens the result that an auto action's later records go into. Hurt works
 * out and deals damage, then records it through AddAmount. Marks and amounts both keep the shot
 * busy until their frame.
 */
#include "practice/game/rules/shapes/ActionPlay.h"

#include "staticdata/records/battle/BattleConstants.h"

namespace Practice::Game {
namespace {

using Common::Types::ActionResultParamType;

// A target serial of 0 tells that there is no target.
template <class Record>
Record* Filled(Record* record, const Unit& owner, int frame, int index, const Unit* target) {
    record->set_frame_count(frame);
    record->set_owner_serial(owner.Serial);
    record->set_index(index);
    record->set_target_serial(target != nullptr ? target->Serial : 0);
    return record;
}

template <class Parameter>
Parameter* Filled(Parameter* parameter, ActionResultParamType type, int frame, int index) {
    parameter->set_type(static_cast<int>(type));
    parameter->set_frame(frame);
    parameter->set_index(index);
    return parameter;
}

}

ActionPlay::ActionPlay(Shot& shot, ActionFamily family, int actionId, Unit& owner, TeamType team)
    : Play(shot, owner, team), Family(family), _actionId(actionId) {}

void ActionPlay::Activate(int frame) {
    _activation = frame;
    if (Family == ActionFamily::Combo) {
        auto* activation = Now.Script.add_combo_action_activates();
        activation->set_frame_count(frame);
        activation->set_target_serial(Owner.Serial);
    } else if (Family == ActionFamily::Auto) {
        _autoResult = Now.Script.add_auto_action_results();
        Filled(_autoResult->add_entity_params(), ActionResultParamType::ActivateFrame, frame, 0)
            ->set_serial(Owner.Serial);
    } else if (Now.Script.sling_action_activates().empty()) {
        // Added only while the list is empty, so a further sling action in the same script leaves
        // the first one's frame and target. Target must be set before this, or 0 is written.
        auto* activation = Now.Script.add_sling_action_activates();
        activation->set_frame_count(frame);
        activation->set_target_serial(Target != nullptr ? Target->Serial : 0);
    }
}

void ActionPlay::Mark(int index, int frame, const Unit* target, Vector2 place) {
    Now.BusyUntil(frame);
    if (Family == ActionFamily::Combo) {
        Describe(
            place,
            Filled(Now.Script.add_combo_action_extends(), Owner, frame, index, target)->mutable_position());
    } else if (Family == ActionFamily::Sling) {
        Describe(
            place,
            Filled(Now.Script.add_sling_action_extends(), Owner, frame, index, target)->mutable_position());
    } else {
        // An auto action's mark is split in two, tied together by frame and index. Without a
        // target only the place is written.
        if (target != nullptr)
            Filled(_autoResult->add_entity_params(), ActionResultParamType::Position, frame, index)
                ->set_serial(target->Serial);
        Describe(place,
                 Filled(_autoResult->add_vector2_params(), ActionResultParamType::Position, frame, index)
                     ->mutable_param());
    }
}

// A combo turns to its target a moment before it fires.
void ActionPlay::LockOn() {
    // With a Start of 40, a combo is marked at frame 36 and the other families at 40.
    Mark(Common::Constants::Action::LockOnIndex, Family == ActionFamily::Combo ? Start - 4 : Start, Target);
}

void ActionPlay::TurnTo(const Unit* target) {
    using Common::Types::ActionRotateType;
    // An action that turns at once is measured from the places at its activation frame, not from
    // where the units are now.
    const auto placeOf = [this](const Unit& unit) {
        return TurnsAtOnce ? Now.PlaceAt(unit, _activation) : unit.Position;
    };
    if (Turning == ActionRotateType::Forward)
        Owner.Facing = Forward(Owner.Team);
    else if (Turning == ActionRotateType::Target && target != nullptr)
        Owner.Facing = DirectionTo(placeOf(Owner), placeOf(*target), Owner.Facing);
}

void ActionPlay::AddAmount(int frame, int index, const Unit* target, int amount) {
    Now.BusyUntil(frame);
    if (Family == ActionFamily::Combo) {
        Filled(Now.Script.add_combo_action_damages(), Owner, frame, index, target)->set_damage(amount);
    } else if (Family == ActionFamily::Sling) {
        Filled(Now.Script.add_sling_action_damages(), Owner, frame, index, target)->set_damage(amount);
    } else {
        // The amount and its target are separate parameters with the same frame and index. Unlike
        // the other families, an auto action needs a target here.
        Filled(_autoResult->add_number_params(), ActionResultParamType::Damage, frame, index)
            ->set_param(static_cast<float>(amount));
        Filled(_autoResult->add_entity_params(), ActionResultParamType::DamageTarget, frame, index)
            ->set_serial(target->Serial);
    }
}

float ActionPlay::Value(ActionTableType row, const Unit& receiver) const {
    return State.Rules.ActionValue(Family, _actionId, Owner.Level, row, receiver.IsSummoner());
}

void ActionPlay::Hurt(Unit& victim, int frame, ActionTableType row, int index) {
    using enum StatusType;
    // Auto actions are not sling actions, so they take the combo's statuses and damage kind.
    const bool isSling = Family == ActionFamily::Sling;
    const StatusType added = victim.IsSummoner()
                                 ? isSling ? SlingActionDamageToSummoner : ComboDamageToSummoner
                             : isSling ? SlingActionDamageToMonster
                                       : ComboDamageToMonster;
    // The share is taken from the hit points before this hit. With 200 hit points, a share of 0.1,
    // a table value of 50, an added status of 10 and a rate of 0.5, the amount is (50 + 10 + 20) *
    // 1.5 = 120.
    const float share =
        static_cast<float>(victim.Hp) * (victim.IsSummoner() ? ShareOfSummoner : ShareOfMonster);
    const float amount = (Value(row, victim) + State.Status(Owner, added) + share) *
                         (1 + State.Status(Owner, isSling ? SlingActionDamageRate : ComboDamageRate));
    const int damage = Now.Deal(Team, &Owner, victim, amount,
                                isSling ? ControllableStatusType::SlingActionDamage
                                        : ControllableStatusType::ComboActionDamage);
    // After a last hit at frame 12, one meant for frame 10 moves to 13, while one for frame 20
    // stays.
    if (HitsOneByOne)
        frame = std::max(frame, LastHitFrame + 1);
    LastHitFrame = std::max(LastHitFrame, frame);
    // What is recorded is the damage that Deal returned, not the amount passed to it.
    AddAmount(frame, index, &victim, damage);
}

}
