/*
 * Writes a shot's script by appending records in the order of the calls, without sorting or
 * checking them. Two pieces of state steer it: the mover, for whom waypoints, freezes and move
 * kinds are written, and the current action, which Combo, Sling and Auto set and which Damage and
 * Extend read to choose their list. Combo and sling actions have typed lists of their own. An auto
 * action is one result with general parameters, in which type, frame and index tell what belongs
 * together.
 */
#include "tests/battle/support/ShotBuilder.h"

#include "tests/battle/support/ArenaBuilder.h"

namespace Wire = Common::Protocol::Battle;
using Common::Types::ActionResultParamType;

namespace {

// Sets the four fields that the damage and extend records of combo and sling share; the caller
// adds the damage or place.
template <class Record>
Record& Filled(Record* record, int frame, int ownerSerial, int index, int targetSerial) {
    record->set_frame_count(frame);
    record->set_owner_serial(ownerSerial);
    record->set_index(index);
    record->set_target_serial(targetSerial);
    return *record;
}

// The same for a parameter of an auto action. The caller sets the value, whose field differs by
// kind: a serial, a number or a vector.
template <class Value>
Value& Filled(Value* value, ActionResultParamType type, int frame, int index) {
    value->set_type(static_cast<int>(type));
    value->set_frame(frame);
    value->set_index(index);
    return *value;
}

}

ShotBuilder::ShotBuilder(int shooterSerial) : _mover(shooterSerial) {
    Result.set_monster_serial(shooterSerial);
}

ShotBuilder& ShotBuilder::Mover(int serial) {
    _mover = serial;
    return *this;
}

// Belongs to the current mover. Stop writes the same record with speed 0.
ShotBuilder& ShotBuilder::Way(int frame, glm::vec2 place, glm::vec2 direction, float speed) {
    auto& waypoint = *Result.add_positions();
    waypoint.set_owner_serial(_mover);
    waypoint.set_frame_count(frame);
    *waypoint.mutable_position() = OnWire(place);
    *waypoint.mutable_direction() = OnWire(direction);
    waypoint.set_speed(speed);
    return *this;
}

// The factor travels in the field called speed.
ShotBuilder& ShotBuilder::Freeze(int startFrame, int endFrame, float factor) {
    auto& window = *Result.add_freeze_infos();
    window.set_owner_serial(_mover);
    window.set_start_frame(startFrame);
    window.set_end_frame(endFrame);
    window.set_speed(factor);
    return *this;
}

ShotBuilder& ShotBuilder::MoveAs(int frame, Common::Types::MoveActiveType type, float damping) {
    auto& extend = *Result.add_move_extend_infos();
    extend.set_owner_serial(_mover);
    extend.set_frame_count(frame);
    extend.set_active_type(static_cast<int>(type));
    extend.set_damping(damping);
    return *this;
}

ShotBuilder& ShotBuilder::Hit(int frame, int targetSerial, int damage) {
    auto& hit = *Result.add_hit_infos();
    hit.set_frame_count(frame);
    hit.set_target_serial(targetSerial);
    hit.set_damage(damage);
    // Touching the field makes it present in the message, with its coordinates left at their
    // defaults.
    hit.mutable_hit_point();
    return *this;
}

// The start record carries the owner in its target field; later damages and extends carry it in
// their owner field.
ShotBuilder& ShotBuilder::Combo(int frame, int ownerSerial) {
    auto& start = *Result.add_combo_action_activates();
    start.set_frame_count(frame);
    start.set_target_serial(ownerSerial);
    _family = Family::Combo;
    _actionOwner = ownerSerial;
    return *this;
}

// Here the target field does hold the target, and the shooter owns the action:
// ShotBuilder(11).Sling(20, 21) makes the damages after it belong to 11.
ShotBuilder& ShotBuilder::Sling(int frame, int targetSerial) {
    auto& start = *Result.add_sling_action_activates();
    start.set_frame_count(frame);
    start.set_target_serial(targetSerial);
    _family = Family::Sling;
    _actionOwner = Result.monster_serial();
    return *this;
}

// Each call opens a new result, and later parameters go into the newest. The owner is stored there
// as the entity of the ActivateFrame parameter, so _actionOwner is not needed.
ShotBuilder& ShotBuilder::Auto(int frame, int ownerSerial) {
    Result.add_auto_action_results();
    AddAutoActor(ActionResultParamType::ActivateFrame, frame, 0, ownerSerial);
    _family = Family::Auto;
    return *this;
}

// Needs a result opened by Auto, since it writes to the last one in the list.
void ShotBuilder::AddAutoActor(ActionResultParamType type, int frame, int index, int serial) {
    Filled(Result.mutable_auto_action_results()->rbegin()->add_entity_params(), type, frame, index)
        .set_serial(serial);
}

// Call Combo, Sling or Auto first, as they decide the list and the owner used here.
ShotBuilder& ShotBuilder::Damage(int frame, int index, int targetSerial, int damage) {
    if (_family == Family::Combo) {
        Filled(Result.add_combo_action_damages(), frame, _actionOwner, index, targetSerial)
            .set_damage(damage);
    } else if (_family == Family::Sling) {
        Filled(Result.add_sling_action_damages(), frame, _actionOwner, index, targetSerial)
            .set_damage(damage);
    } else {
        // An auto damage is two parameters with the same frame and index. Damage(15, 0, 21, 100)
        // writes the entity 21 as DamageTarget and the number 100 as Damage, both at frame 15,
        // index 0.
        AddAutoActor(ActionResultParamType::DamageTarget, frame, index, targetSerial);
        auto& values = *Result.mutable_auto_action_results()->rbegin();
        Filled(values.add_number_params(), ActionResultParamType::Damage, frame, index)
            .set_param(static_cast<float>(damage));
    }
    return *this;
}

ShotBuilder& ShotBuilder::Extend(int frame, int index, int targetSerial, glm::vec2 place) {
    // Each branch adds its record and leaves only the address of its place, which is written once
    // at the end.
    Wire::Vector2* position = nullptr;
    if (_family == Family::Combo) {
        position = Filled(Result.add_combo_action_extends(), frame, _actionOwner, index, targetSerial)
                       .mutable_position();
    } else if (_family == Family::Sling) {
        position = Filled(Result.add_sling_action_extends(), frame, _actionOwner, index, targetSerial)
                       .mutable_position();
    } else {
        // Target and place share even the type Position; they are told apart by the list they are
        // in.
        AddAutoActor(ActionResultParamType::Position, frame, index, targetSerial);
        auto& values = *Result.mutable_auto_action_results()->rbegin();
        position = Filled(values.add_vector2_params(), ActionResultParamType::Position, frame, index)
                       .mutable_param();
    }
    *position = OnWire(place);
    return *this;
}

// Depends on neither the mover nor the current action. The level is 1, as for the actors that
// ArenaBuilder writes.
ShotBuilder& ShotBuilder::Sync(int serial, int hp, glm::vec2 place, glm::vec2 direction, int shield) {
    auto& state = *Result.add_monster_sync_infos();
    state.set_serial(serial);
    state.set_level(1);
    state.set_hp(static_cast<float>(hp));
    state.set_shield(static_cast<float>(shield));
    *state.mutable_position() = OnWire(place);
    *state.mutable_direction() = OnWire(direction);
    return *this;
}
