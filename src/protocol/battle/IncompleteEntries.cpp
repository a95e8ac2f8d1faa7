/*
 * Filters the lists of a decoded message, taking out entries without a usable place or parameter.
 * DropIncompleteEntries tries one kind after another, and TidyIf calls the Tidy overload that
 * belongs to the kind. The overloads work through KeepOnly or through each other, and pass up the
 * number of entries dropped, which ends as a single warning in the log. A message of another kind
 * stays as it is.
 */
#include "protocol/battle/IncompleteEntries.h"

#include "engine/base/Log.h"
#include "protocol/Messages.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ArenaSetUp.h"
#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/SnappingResult.pb.h"

#include <algorithm>

namespace Common::Protocol::Battle {
namespace {

template <class Entry>
bool IsPlaced(const Entry& entry) {
    return entry.has_position() && IsPlace(entry.position());
}

// Gives the number of entries that it took out. Those before `first` stay whatever they are.
template <class Entry, class Test>
int KeepOnly(google::protobuf::RepeatedPtrField<Entry>& entries, Test isWhole, int first = 0) {
    // A list shorter than that is kept whole: with two walls and four exempt, nothing is tested.
    int kept = std::min(first, entries.size());
    // Each whole entry is swapped into the next free slot, so the whole ones keep their order and
    // the rest gather at the end. Of A, x, B, C with x incomplete, B goes to slot 1 and C to slot
    // 2, which gives A, B, C, x with one entry to delete.
    for (int i = kept; i < entries.size(); ++i)
        if (isWhole(entries[i]))
            entries.SwapElements(kept++, i);
    const int dropped = entries.size() - kept;
    entries.DeleteSubrange(kept, dropped);
    return dropped;
}

int Tidy(ArenaInfo::TeamContext& side) {
    // A summoner that was not sent does not count as dropped; only one that is there without a
    // usable place does.
    const bool dropsSummoner = side.has_summoner() && !IsPlaced(side.summoner());
    if (dropsSummoner)
        side.clear_summoner();
    return dropsSummoner + KeepOnly(*side.mutable_monsters(), IsPlaced<ArenaInfo::Monster>);
}

int Tidy(ArenaInfo& info) {
    // The first walls are the outline, each known by its index. Whoever builds the arena checks them.
    int dropped = KeepOnly(*info.mutable_walls(), HasPlace, OutlineWallCount);
    // Asks first, because mutable_team_black would create an absent side, and FindMissing would
    // then no longer notice that it is missing. The same goes for the white side.
    if (info.has_team_black())
        dropped += Tidy(*info.mutable_team_black());
    if (info.has_team_white())
        dropped += Tidy(*info.mutable_team_white());
    return dropped;
}

int Tidy(ShotResult& result) {
    int dropped =
        KeepOnly(*result.mutable_positions(), IsPlaced<ShotResult::PositionInfo>) +
        KeepOnly(*result.mutable_combo_action_extends(), IsPlaced<ShotResult::ComboActionExtendInfo>) +
        KeepOnly(*result.mutable_sling_action_extends(), IsPlaced<ShotResult::SlingActionExtendInfo>) +
        KeepOnly(*result.mutable_monster_sync_infos(), IsPlaced<ShotResult::MonsterSyncInfo>);
    // These entries carry their place in param, so IsPlaced does not fit them. An event that loses
    // its place here still appears in ReadAutoAction if an actor names it, but at (0, 0).
    for (ShotResult::AutoActionResultInfo& action : *result.mutable_auto_action_results())
        dropped += KeepOnly(*action.mutable_vector2_params(),
                            [](const auto& entry) { return entry.has_param() && IsPlace(entry.param()); });
    // The lists are changed inside the map; a key stays even when its list ends up empty.
    for (auto& [key, list] : *result.mutable_skill_results())
        dropped += KeepOnly(*list.mutable_skill_result_infos(), [](const SkillResultInfo& entry) {
            return entry.has_param() && IsPlaced(entry);
        });
    return dropped;
}

int Tidy(BeginNextTurn& turn) {
    // Asking first keeps a turn without this result from getting an empty one.
    return turn.has_skip_turn_result() ? Tidy(*turn.mutable_skip_turn_result()) : 0;
}

int Tidy(ActiveInstanceSkillResult& result) {
    // Only the parameter is required here, whereas the skill results of a shot need a place too.
    return KeepOnly(*result.mutable_results(),
                    [](const SkillResultInfo& entry) { return entry.has_param(); });
}

int Tidy(ResetSingleArenaResult& result) {
    // Unlike in ArenaInfo, no walls at the front are exempt: the added ones are tested from the
    // first.
    return KeepOnly(*result.mutable_added_monsters(), IsPlaced<ArenaInfo::Monster>) +
           KeepOnly(*result.mutable_added_walls(), HasPlace) +
           KeepOnly(*result.mutable_sync_infos(), [](const ResetSingleArenaResult::SyncInfo& entry) {
               return entry.has_base_sync_info() && IsPlaced(entry.base_sync_info());
           });
}

int Tidy(SnappingResult& result) {
    return KeepOnly(*result.mutable_team_black(), IsPlaced<SnappingResult::Position>) +
           KeepOnly(*result.mutable_team_white(), IsPlaced<SnappingResult::Position>);
}

// Whether it was of that kind.
template <class Kind>
bool TidyIf(google::protobuf::Message& message) {
    // This has to come before the cast below, which is valid only for a message of exactly this
    // kind.
    if (message.GetDescriptor() != Kind::descriptor())
        return false;
    if (const int dropped = Tidy(static_cast<Kind&>(message)); dropped > 0)
        Engine::Log::Warning("{}: left out {} incomplete entries", NameOf(message), dropped);
    return true;
}

}

void DropIncompleteEntries(google::protobuf::Message& message) {
    // The chain stops at the first kind that fits, so the order of the kinds does not matter.
    TidyIf<ShotResult>(message) || TidyIf<BeginNextTurn>(message) || TidyIf<ArenaInfo>(message) ||
        TidyIf<ActiveInstanceSkillResult>(message) || TidyIf<ResetSingleArenaResult>(message) ||
        TidyIf<SnappingResult>(message);
}

}
