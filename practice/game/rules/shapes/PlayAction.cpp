/*
 * Finds a monster's combo, sling or auto action and plays it into the shot's script. FindAction
 * pairs the table record with its kind, FindTarget chooses whom it is for, and CanGoOff may call
 * it off before anything is written. Each Play function must settle the heading, target and start
 * frame before Write, since the shapes read them. For combos TakeCombo comes first and lets each
 * monster combo at most once in a shot.
 */
#include "practice/game/rules/SortRecordsBy.h"
#include "practice/game/rules/shapes/ActionKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/BattleConstants.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

#include <algorithm>

namespace Practice::Game {
namespace {

using Common::Constants::Action::DoActionIndex;

constexpr int ComboWindUp = 8; // frames from what a combo has waited for to its main move

template <class Table>
const ActionKind::Record* RecordIn(const Table& table, int id) {
    // An id of zero means that the monster has no such action.
    return id != 0 ? table[id].get() : nullptr;
}

// Compares the share of health left, not the points: 30 of 100 goes before 20 of 40. Those at full
// health are dropped, so the result is null when nobody needs healing. The casts matter, as
// whole-number division would give 0 for every hurt mate.
Unit* WeakestMate(const ActionPlay& play, bool orOwner) {
    const auto health = [](const Unit* unit) {
        return static_cast<float>(unit->Hp) / static_cast<float>(unit->MaxHp);
    };
    std::vector<Unit*> hurt = play.Mates();
    std::erase_if(
        hurt, [&](const Unit* mate) { return mate->Hp >= mate->MaxHp || (mate == &play.Owner && !orOwner); });
    return hurt.empty() ? nullptr : *std::ranges::min_element(hurt, {}, health);
}

Unit* FindTarget(const ActionPlay& play, ActionOf action, Unit* met) {
    // An owner that was itself the first one hit counts as no hit, so the aim falls back to the
    // nearest enemy.
    Unit* firstHit = play.Now.FirstHit() != &play.Owner ? play.Now.FirstHit() : nullptr;
    switch (action.Kind->Aims) {
    case Aim::Self:
        return nullptr;
    case Aim::Met:
        return met != nullptr ? met : Nearest(play.Enemies(), play.Owner.Position);
    case Aim::FirstHit:
        return firstHit != nullptr ? firstHit : Nearest(play.Enemies(), play.Owner.Position);
    case Aim::Nearest:
        // Only this aim passes a reach, so it can come back empty while enemies are still
        // standing.
        return Nearest(play.Enemies(), play.Owner.Position, action.Kind->Reach(*action.Record));
    case Aim::WeakestMate:
        return WeakestMate(play, action.Kind->HealsOwner(*action.Record));
    case Aim::Summoner:
        return play.State.Summoner(play.Team);
    }
    return nullptr;
}

Unit* ForcedTarget(Board& board, const Unit& owner) {
    // The first matching use in the list wins, and one whose target is gone or out is passed over.
    for (const SkillUse& use : board.Uses)
        if (Unit* target = board.Find(use.Target);
            IsDrawnBy(board, use, owner) && target != nullptr && !target->IsOut)
            return target;
    return nullptr;
}

// An aim of limited reach may find nobody, and the clients show that as a miss.
bool CanGoOff(const ActionPlay& play, ActionOf action) {
    return play.Target != nullptr || action.Kind->Aims == Aim::Self ||
           (play.Family == ActionFamily::Combo &&
            (action.Kind->Aims == Aim::WeakestMate || action.Kind->Reach(*action.Record) != AnyDistance));
}

void Write(ActionPlay& play, ActionOf action) {
    if (action.Record->RotateInfo != nullptr)
        play.Turning = action.Record->RotateInfo->Type;
    action.Kind->Write(play, *action.Record);
}

// A damage and its target have the same frame, so both lists keep their pairs.
void SortHits(Wire::ShotResult::AutoActionResultInfo& result) {
    const auto frameOf = [](const auto& parameter) { return parameter.frame(); };
    SortRecordsBy(result.mutable_number_params(), frameOf);
    SortRecordsBy(result.mutable_entity_params(), frameOf);
}

}

Timing ActionOf::When() const {
    // An action that pushes units waits for the stop even if its kind usually runs in flight; one
    // that ends the flight keeps its timing.
    return Kind->Usually != Timing::EndsFlight && Kind->Pushes(*Record) ? Timing::AtStop : Kind->Usually;
}

ActionOf FindAction(const Board& board, const Unit& monster, ActionFamily family) {
    const auto& tables = board.Rules.Tables();
    const ActionKind::Record* record =
        family == ActionFamily::Combo   ? RecordIn(tables.ComboActionInfos(), monster.Info->ComboActionInfoId)
        : family == ActionFamily::Sling ? RecordIn(tables.SlingActionInfos(), monster.Info->SlingActionInfoId)
                                        : RecordIn(tables.AutoActionInfos(), monster.Info->AutoActionInfoId);
    if (record == nullptr)
        return {};
    // The match is on the record's exact type, so a type derived from a listed one is not found.
    // The result then has a record but a null Kind.
    const auto kind =
        std::ranges::find(ActionKinds(), std::type_index(typeid(*record)), &ActionKind::RecordType);
    return {record, kind != ActionKinds().end() ? &*kind : nullptr};
}

bool IsDrawnBy(const Board& board, const SkillUse& use, const Unit& monster) {
    const ActionOf combo = FindAction(board, monster, ActionFamily::Combo);
    if (!use.DrawsCombos || use.Team != monster.Team || !combo)
        return false;
    const std::string className = Engine::TypeNameOf(*combo.Record);
    // The cast is unchecked: it relies on DrawsCombos, tested above, being set only for uses of a
    // LockOnComboAction.
    const auto& kinds = static_cast<const Data::Skill::LockOnComboAction*>(use.Info)->ApplyComboActionTypes;
    // Only the part after the last dot is compared, so "A.B.Strike" counts as "Strike". A name
    // without a dot stays whole, because npos + 1 wraps to 0.
    return std::ranges::count(kinds, className.substr(className.rfind('.') + 1)) > 0;
}

ActionOf TakeCombo(Shot& shot, const Unit& monster) {
    if (!monster.IsMonster() || !monster.IsStanding() || monster.SealedTurns > 0 ||
        std::ranges::count(shot.HaveComboed, monster.Serial) > 0)
        return {};
    // Noted before the lookup, so a monster without a combo is also not asked again in this shot.
    // One that is fallen or sealed is not noted.
    shot.HaveComboed.push_back(monster.Serial);
    return FindAction(shot.State, monster, ActionFamily::Combo);
}

FlightChange PlayCombo(Shot& shot, ActionOf combo, const Contact& contact, Unit& activator) {
    Unit& owner = *contact.With;
    // The combo is played for the activator's team, which need not be the owner's.
    ActionPlay play(shot, ActionFamily::Combo, combo.Record->Id, owner, activator.Team);
    play.Activator = &activator;
    play.Heading = DirectionTo(contact.From, owner.Position, contact.Heading);
    Unit* forced = ForcedTarget(shot.State, owner);
    play.IsAimForced = forced != nullptr;
    play.Target = forced != nullptr ? forced : FindTarget(play, combo, nullptr);
    if (!CanGoOff(play, combo))
        return {};

    // The start is counted from the latest thing waited for. For a contact at 40 and a first hit
    // at 55, an action aimed at the first hit starts at 56 if it runs in flight, or at 63 after
    // the wind-up if it ends the flight. Without any hit it waits for the stop.
    int waitsFor = contact.Frame;
    if (combo.When() == Timing::AtStop)
        waitsFor = std::max(waitsFor, shot.CalmFrame);
    else if (combo.Kind->Aims == Aim::FirstHit)
        waitsFor = std::max(waitsFor, shot.Hits.empty() ? shot.StopFrame : shot.Hits.front().Frame);
    play.Start = waitsFor + (combo.When() == Timing::InFlight ? 1 : ComboWindUp);
    // The activation keeps the frame of the contact, however long the main move waits.
    play.Activate(contact.Frame);
    play.Mark(DoActionIndex, play.Start, play.Target);
    Write(play, combo);
    return play.Change;
}

FlightChange PlaySling(Shot& shot, ActionOf sling, const Contact& contact, int volley) {
    ActionPlay play(shot, ActionFamily::Sling, sling.Record->Id, *shot.Shooter, shot.Shooter->Team);
    play.Heading = contact.Heading;
    play.Volley = volley;
    play.Target = FindTarget(play, sling, contact.With);
    // FindTarget falls back to the nearest enemy when nobody was met, so a gift needs its own
    // check for a real contact.
    if (!CanGoOff(play, sling) || (sling.Kind->Form == Shape::Gift && contact.With == nullptr))
        return {};

    const int frame = sling.When() == Timing::InFlight ? contact.Frame : shot.StopFrame;
    play.Start = frame + 1;
    play.Activate(frame);
    Write(play, sling);
    return play.Change;
}

void PlayAuto(Shot& shot, ActionOf action, Unit& owner, int frame) {
    ActionPlay play(shot, ActionFamily::Auto, action.Record->Id, owner, owner.Team);
    play.Heading = Forward(owner.Team);
    play.Target = FindTarget(play, action, nullptr);
    if (!CanGoOff(play, action))
        return;

    // The cast holds only for a record from the auto action table, so callers must pass what
    // FindAction gave for ActionFamily::Auto.
    frame += Frames(static_cast<const Data::AutoAction::AutoActionInfo*>(action.Record)->DelayActionTime);
    play.Start = frame + 1;
    play.Activate(frame);
    play.Mark(DoActionIndex, play.Start, play.Target);
    Write(play, action);
    // Sorts the last entry in the list, so this action's results must still be the newest there.
    SortHits(*shot.Script.mutable_auto_action_results()->rbegin());
}

}
