/*
 * Puts the loose values of an automatic action together into hits and events. ReadAutoAction first
 * looks for the start, which gives the owner, then pairs damages with targets by their position in
 * the lists, and leaves the events to ReadEvents. OfType picks the values of one purpose out of
 * each list. Its order is the order of sending, and the pairing depends on that.
 */
#include "protocol/battle/AutoAction.h"

#include "engine/base/Log.h"
#include "foundation/shared/Types.h"
#include "foundation/shared/WholeNumber.h"
#include "protocol/battle/Vector2.pb.h"

#include <algorithm>

namespace Common::Protocol::Battle {
namespace {

using enum Types::ActionResultParamType;

template <class Value>
std::vector<const Value*> OfType(const google::protobuf::RepeatedPtrField<Value>& values,
                                 Types::ActionResultParamType type) {
    // The pointers lead into the message, so they are good only while it lives unchanged.
    std::vector<const Value*> found;
    for (const Value& value : values)
        if (value.type() == int(type))
            found.push_back(&value);
    return found;
}

std::vector<ShotResult::ComboActionExtendInfo> ReadEvents(const ShotResult::AutoActionResultInfo& values,
                                                          int owner) {
    std::vector<ShotResult::ComboActionExtendInfo> events;
    auto add = [&](int frame, int index) -> ShotResult::ComboActionExtendInfo& {
        // Behind all others of its frame: those stay in the order in which they were sent.
        const auto later =
            std::ranges::upper_bound(events, frame, {}, &ShotResult::ComboActionExtendInfo::frame_count);
        // With events at frames 10, 10 and 30, a new one for frame 10 goes in at index 2, before
        // the 30. Inserting may move the others, so the reference given back holds only until the
        // next add.
        ShotResult::ComboActionExtendInfo& event = *events.emplace(later);
        event.set_owner_serial(owner);
        event.set_frame_count(frame);
        event.set_index(index);
        // Makes the position present, at (0, 0), for an event to which no place belongs.
        event.mutable_position();
        return event;
    };

    // The actors go first, so that the places below find their events already there.
    for (const auto* actor : OfType(values.entity_params(), Position))
        add(actor->frame(), actor->index()).set_target_serial(actor->serial());
    // A place belongs to the actor of the same frame and index, if there is one.
    for (const auto* place : OfType(values.vector2_params(), Position)) {
        // A place without a partner gets an event of its own, with no target set. If two places
        // share a frame and an index, the later one overwrites the earlier.
        auto event = std::ranges::find_if(events, [&](const auto& known) {
            return known.frame_count() == place->frame() && known.index() == place->index();
        });
        *(event != events.end() ? *event : add(place->frame(), place->index())).mutable_position() =
            place->param();
    }
    return events;
}

}

std::optional<AutoAction> ReadAutoAction(const ShotResult::AutoActionResultInfo& values) {
    const auto starts = OfType(values.entity_params(), ActivateFrame);
    if (starts.empty()) {
        Engine::Log::Error("AutoAction ActivateFrame not found");
        return std::nullopt;
    }

    // The n-th hit lands on the n-th target.
    const auto damages = OfType(values.number_params(), Damage);
    const auto targets = OfType(values.entity_params(), DamageTarget);
    // With three damages and two targets nobody could tell which hit has no target, so the whole
    // action is refused.
    if (damages.size() != targets.size()) {
        Engine::Log::Error("DamageParam and DamageTargetParam count mismatched. {}:{}", damages.size(),
                           targets.size());
        return std::nullopt;
    }

    // If there are several starts, the first one counts.
    AutoAction action{.OwnerSerial = starts.front()->serial(), .StartFrame = starts.front()->frame()};
    for (size_t i = 0; i < damages.size(); ++i) {
        ShotResult::ComboActionDamageInfo& hit = action.Hits.emplace_back();
        hit.set_owner_serial(action.OwnerSerial);
        hit.set_frame_count(damages[i]->frame());
        hit.set_index(damages[i]->index());
        hit.set_damage(WholeNumber(damages[i]->param()));
        hit.set_target_serial(targets[i]->serial());
    }
    action.Events = ReadEvents(values, action.OwnerSerial);
    return action;
}

}
