/*
 * Spoils action scripts on purpose, so that tests can see how actions cope with them. Each flaw is
 * a small function that edits a neutral Record; the Spoil template fills a Record from each
 * protobuf entry, applies the flaw, writes the result back and adds it as often as Copies says.
 * Combo and sling lists go through it directly, while an auto action is first unpacked into such
 * lists and then rebuilt.
 */
#include "tests/battle/kinds/actions/ScriptFlaws.h"

#include "protocol/battle/AutoAction.h"
#include "tests/battle/support/ShotBuilder.h"

#include <limits>

namespace Wire = Common::Protocol::Battle;

namespace {

using Record = ScriptFlaw::Record;

// A negative Index makes an event a marker, which is why the index flaws leave those alone: 2
// becomes 1002 or -998, but -1 stays -1. Copies of 0 drops the record.
constexpr ScriptFlaw Flaws[] = {
    {"no records", [](Record& it) { it.Copies = 0; }},
    {"no hits", [](Record& it) { it.Copies = !it.IsHit; }},
    {"only hits", [](Record& it) { it.Copies = it.IsHit; }},
    {"no markers", [](Record& it) { it.Copies = it.IsHit || it.Index >= 0; }},
    {"only markers", [](Record& it) { it.Copies = it.IsHit || it.Index < 0; }},
    {"the first is gone", [](Record& it) { it.Copies = !it.IsFirst; }},
    {"the last is gone", [](Record& it) { it.Copies = !it.IsLast; }},
    {"each many times", [](Record& it) { it.Copies = it.IsHit || it.Index >= 0 ? 22 : 3; }},
    {"nobody is named", [](Record& it) { it.Target = 7777; }},
    {"indexes too great", [](Record& it) { it.Index += it.Index >= 0 ? 1000 : 0; }},
    {"indexes below all markers", [](Record& it) { it.Index -= it.Index >= 0 ? 1000 : 0; }},
    {"all frames have passed", [](Record& it) { it.Frame = 1; }},
    {"no places", [](Record& it) { it.X = std::numeric_limits<float>::quiet_NaN(); }},
};

template <class List>
void Spoil(List& records, const ScriptFlaw& flaw) {
    List spoilt;
    // The position counts over the untouched list, so IsFirst and IsLast stay right when earlier
    // records are dropped or repeated.
    for (int i = 0; auto record : records) {
        // Hits have damage() and no position, events the reverse. The test happens at compile
        // time, so the position code is never compiled for hits.
        constexpr bool isHit = requires { record.damage(); };
        Record entry{isHit,
                     i == 0,
                     i + 1 == records.size(),
                     record.frame_count(),
                     record.index(),
                     record.target_serial(),
                     0};
        ++i;
        if constexpr (!isHit)
            entry.X = record.position().x();
        flaw.Spoil(entry);
        record.set_frame_count(entry.Frame);
        record.set_index(entry.Index);
        record.set_target_serial(entry.Target);
        if constexpr (!isHit)
            record.mutable_position()->set_x(entry.X);
        for (int copy = 0; copy < entry.Copies; ++copy)
            *spoilt.Add() = record;
    }
    records = spoilt;
}

// An auto action's records are spread over three lists of loose values.
void Spoil(Wire::ShotResult::AutoActionResultInfo& values, const ScriptFlaw& flaw) {
    const Wire::AutoAction script = *Wire::ReadAutoAction(values);
    // A scratch result that only lends its two combo lists, because the template needs protobuf
    // lists to work on.
    Wire::ShotResult lists;
    lists.mutable_combo_action_damages()->Add(script.Hits.begin(), script.Hits.end());
    lists.mutable_combo_action_extends()->Add(script.Events.begin(), script.Events.end());
    Spoil(*lists.mutable_combo_action_damages(), flaw);
    Spoil(*lists.mutable_combo_action_extends(), flaw);

    // The shooter's serial does not matter here, since only the first auto action result is taken
    // out at the end. Start frame and owner pass through unspoilt.
    ShotBuilder spoilt(0);
    spoilt.Auto(script.StartFrame, script.OwnerSerial);
    for (const auto& hit : lists.combo_action_damages())
        spoilt.Damage(hit.frame_count(), hit.index(), hit.target_serial(), hit.damage());
    for (const auto& event : lists.combo_action_extends())
        spoilt.Extend(event.frame_count(), event.index(), event.target_serial(),
                      {event.position().x(), event.position().y()});
    values = spoilt.Result.auto_action_results(0);
}

}

std::span<const ScriptFlaw> ScriptFlaws() {
    return Flaws;
}

// For combos and slings, first and last count over the shot's whole list; for autos they count
// within each result.
void Spoil(Wire::ShotResult& shot, Practice::Game::ActionFamily family, const ScriptFlaw& flaw) {
    if (family == Practice::Game::ActionFamily::Combo) {
        Spoil(*shot.mutable_combo_action_damages(), flaw);
        Spoil(*shot.mutable_combo_action_extends(), flaw);
    } else if (family == Practice::Game::ActionFamily::Sling) {
        Spoil(*shot.mutable_sling_action_damages(), flaw);
        Spoil(*shot.mutable_sling_action_extends(), flaw);
    } else {
        for (auto& values : *shot.mutable_auto_action_results())
            Spoil(values, flaw);
    }
}
