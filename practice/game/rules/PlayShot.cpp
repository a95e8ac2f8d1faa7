/*
 * Carries out what a player asks for on a board: a whole shot, or an instant skill between shots.
 * Both entry points check the request against the side on turn, collect the outcome in a Shot and
 * return its script. PlayShot casts skills, flies the shooter, plays combos, landing skills and
 * automatic actions in a fixed order, and ends the turn. UseInstantSkill only casts and lands one
 * skill, and the turn goes on. Payment happens in Cast, which relies on CanUseSkill having been
 * asked first.
 */
#include "practice/game/rules/Flight.h"
#include "practice/game/rules/TurnEnd.h"
#include "practice/game/rules/Turns.h"
#include "practice/game/rules/shapes/ActionKinds.h"
#include "practice/game/rules/shapes/SkillKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

using Common::Types::ChangeMpReason;
using Common::Types::InstantSkillType;

Aiming AimOf(const Wire::ShotInfo& request, const Unit& shooter) {
    Aiming aim{.Direction = DirectionTo(Vector2::Zero, FromWire(request.direction()), Forward(shooter.Team))};
    // A power of 0 or less leaves the default of 1, and more than 1 is cut to 1.
    if (request.power() > 0)
        aim.Power = std::min(request.power(), 1.0f);
    // A landing at the origin looks the same as none, so the power decides: 0.5 with (0, 0) names
    // no place, while 0 with (0, 0) is a lob to the origin.
    if (const Vector2 landing = FromWire(request.arrived_position());
        landing != Vector2::Zero || request.power() == 0)
        aim.Landing = landing;
    return aim;
}

void Pay(Board& board, SkillCard& card) {
    Side& side = board.SideOf(board.Turn);
    const Data::Skill::SkillInfo& skill = *card.Info;
    // A side with a budget of its own spends no mana and starts no cool time here, yet it still
    // gets the reward and pays with health.
    if (side.PaysForSkills) {
        board.ChangeMana(board.Turn, -skill.UsingCost, ChangeMpReason::ActiveSkill);
        card.CoolTime =
            board.Rules.Ruled(ControllableStatusType::SkillCoolTime, board.Turn, skill.CoolTimeTurn);
    }
    board.ChangeMana(board.Turn, skill.RewardMp, ChangeMpReason::ActiveSkillReward, skill.Id);

    Unit& summoner = *board.Summoner(board.Turn);
    const int price = static_cast<int>(static_cast<float>(summoner.Hp) * skill.UsingHpRate);
    // The summoner keeps at least 1: with 10 health and a rate of 1 the price is 10, but 9 are
    // paid. One without health pays nothing.
    const int paid = std::clamp(price, 0, std::max(0, summoner.Hp - 1));
    summoner.Lose(paid);
    side.HpPaid += paid;
}

// Gives the serial of the use.
int Cast(Shot& shot, int id, const Unit& owner, const Unit* picked) {
    Board& board = shot.State;
    // FindSkill's result is used unchecked, so the side must hold the card, which CanUseSkill
    // establishes.
    SkillCard& card = *board.SideOf(board.Turn).FindSkill(id);
    Pay(board, card);
    // Adding to this vector may move the other uses, so no reference to one may be kept across a
    // cast. A shot without a shooter marks the use as instant.
    SkillUse& use = board.Uses.emplace_back(SkillUse{.Serial = board.NextSerial(),
                                                     .Info = card.Info,
                                                     .Level = card.Level,
                                                     .Team = board.Turn,
                                                     .Owner = owner.Serial,
                                                     .Target = picked != nullptr ? picked->Serial : 0,
                                                     .Place = owner.Position,
                                                     .IsInstant = shot.Shooter == nullptr});
    PlaySkill(shot, use, &SkillKind::Cast);
    return use.Serial;
}

const Data::Skill::SkillInfo& SkillOf(const Board& board, int id) {
    return *board.Rules.Tables().SkillInfos()[id];
}

void CastSkills(Shot& shot, const Wire::ShotInfo& request) {
    for (const int id : request.skill_ids()) {
        const auto& cast = shot.Script.active_skill_infos();
        // Skills that cannot be used, are instant or were already cast in this shot are skipped
        // without an error. The script's own list serves as the memory: ids 5, 5 cast once.
        // Usability is asked anew each time, since the previous cast may have spent the mana.
        if (!CanUseSkill(shot.State, id) ||
            SkillOf(shot.State, id).InstantSkillType() != InstantSkillType::None ||
            std::ranges::count(cast, id, &Wire::ShotResult::ActiveSkillInfo::id) > 0)
            continue;
        const int serial = Cast(shot, id, *shot.Shooter, nullptr);
        auto* active = shot.Script.add_active_skill_infos();
        active->set_serial(serial);
        active->set_id(id);
        active->set_level(shot.State.Uses.back().Level);
    }
}

// Those that move somebody stay for later, unless `all`.
void PlayCombos(Shot& shot, bool all) {
    // The list is emptied before the loop, so that contacts put back or newly added during play go
    // into a fresh list instead of the one being walked. They wait for the next call.
    for (const Contact& contact : std::exchange(shot.Combos, {})) {
        const ActionOf combo = FindAction(shot.State, *contact.With, ActionFamily::Combo);
        if (all || combo.When() == Timing::AtTouch)
            PlayCombo(shot, combo, contact, *shot.Shooter);
        else
            shot.Combos.push_back(contact);
    }
}

// Only queues the combos; the PlayCombos calls that follow in PlayShot play them. Having no touch,
// the contact is given the shooter's place and the owner's forward direction.
void SetOffDelayedCombos(Shot& shot) {
    for (const SkillUse& use : shot.State.Uses)
        if (Unit* owner = shot.State.Find(use.Owner); use.SetsOffCombo && TakeCombo(shot, *owner))
            shot.Combos.push_back({shot.CalmFrame + 1, owner, shot.Shooter->Position, Forward(owner->Team)});
}

void PlayAutoActions(Shot& shot) {
    using enum Common::Types::AutoActionActiveType;
    // Read once, so that all actions start on the same frame even if one of them moves CalmFrame.
    const int frame = shot.CalmFrame + 1;
    for (Unit* monster : shot.State.Monsters(shot.State.Turn)) {
        const ActionOf action = FindAction(shot.State, *monster, ActionFamily::Auto);
        if (!action || !monster->IsStanding())
            continue;
        const auto follows = static_cast<const Data::AutoAction::AutoActionInfo*>(action.Record)->ActiveType;
        // SlingAction asks for the shooter itself, Both asks for nothing more, and the remaining
        // kinds ask that the monster's combo was played in this shot.
        if (follows == Both ||
            (follows == SlingAction ? monster == shot.Shooter
                                    : std::ranges::count(shot.HaveComboed, monster->Serial) > 0))
            PlayAuto(shot, action, *monster, frame);
    }
}

bool MayPick(const Board& board, const Data::Skill::SkillInfo& skill, const Unit* picked) {
    using enum InstantSkillType;
    if (picked == nullptr || !picked->IsStanding() || picked->IsMinion())
        return false;
    // The picked unit falls into exactly one of four kinds, which is tested below as a bit in the
    // skill's mask of permitted targets.
    const InstantSkillType kind = picked->Team == board.Turn
                                      ? picked->IsSummoner() ? MyTeam_Summoner : MyTeam_Monster
                                  : picked->IsSummoner() ? Enemy_Summoner
                                                         : Enemy_Monster;
    const auto held = std::ranges::count_if(
        board.Uses, [&](const SkillUse& use) { return use.Info == &skill && use.Owner == picked->Serial; });
    return (static_cast<int>(skill.InstantSkillType()) & static_cast<int>(kind)) != 0 &&
           (skill.AvailableStackCount == 0 || held < skill.AvailableStackCount);
}

}

bool CanShoot(const Board& board, int serial) {
    const Unit* unit = board.Find(serial);
    return unit != nullptr && unit->IsMonster() && unit->Team == board.Turn && unit->IsStanding() &&
           unit->ShotIn <= 0;
}

Wire::ShotResult PlayShot(Board& board, const Wire::ShotInfo& request) {
    // Checked before anything changes, so a refused shot leaves the board as it was.
    if (!CanShoot(board, request.monster_serial()))
        throw Engine::ArgumentError("The monster " + std::to_string(request.monster_serial()) +
                                    " cannot shoot");
    // The reference outlives units added during the shot, because the deque does not move its
    // elements when it grows at an end.
    Unit& shooter = *board.Find(request.monster_serial());
    board.Shooter = shooter.Serial;
    shooter.ShotIn =
        board.Rules.Ruled(ControllableStatusType::PickShotTurn, shooter.Team, shooter.Info->PickShotTurn);

    Shot shot(board, &shooter);
    shot.Script.set_serial(request.serial());
    shot.Script.set_pid(request.pid());
    shot.Script.set_monster_serial(shooter.Serial);

    // Skills come before the flight, which reads the speed and damage boosts of the turn.
    CastSkills(shot, request);
    const std::optional<Contact> lateSling = Flight::Fling(shot, AimOf(request, shooter));
    // Combos that leave everybody in place go first, then the waiting sling action, so that these
    // still find the bodies where the flight left them.
    PlayCombos(shot, false);
    if (lateSling)
        PlaySling(shot, FindAction(board, shooter, ActionFamily::Sling), *lateSling, 0);
    SetOffDelayedCombos(shot);
    PlayCombos(shot, false); // of those whom a hurled mate has touched
    // Now the combos that move somebody, since no others are left to be disturbed by them.
    PlayCombos(shot, true);
    shot.MakeLateTurns();
    PlaySkills(shot, &SkillKind::Land);
    PlayAutoActions(shot);
    EndTurn(shot);
    return shot.TakeScript();
}

bool CanUseSkill(const Board& board, int id) {
    const Side& side = board.SideOf(board.Turn);
    const auto card = std::ranges::find(side.Skills, id, [](const SkillCard& held) { return held.Info->Id; });
    // A skill without a kind cannot be played, and Pay needs the summoner. Mana and cool time
    // matter only to a side that pays.
    return card != side.Skills.end() && FindSkillKind(*card->Info) != nullptr &&
           board.Summoner(board.Turn) != nullptr &&
           (!side.PaysForSkills || (card->CoolTime == 0 && card->Info->UsingCost <= side.Mana));
}

Wire::ActiveInstanceSkillResult UseInstantSkill(Board& board, const Wire::ActiveInstanceSkill& request) {
    const Unit* owner = board.Find(request.owner_serial());
    const Unit* enemy = board.Find(request.enemy_serial());
    // Without an enemy the owner itself is the one picked. The card is checked first, so the
    // skill's record is looked up only for an id that the side holds. A refusal gives an empty
    // result, where PlayShot throws.
    if (!CanUseSkill(board, request.skill_id()) || owner == nullptr || owner->Team != board.Turn ||
        owner->IsMinion() ||
        !MayPick(board, SkillOf(board, request.skill_id()), enemy != nullptr ? enemy : owner))
        return {};

    Shot shot(board);
    Wire::ActiveInstanceSkillResult result;
    result.set_owner_serial(owner->Serial);
    result.set_skill_id(request.skill_id());
    result.set_target_serial(request.enemy_serial());
    result.set_skill_serial(Cast(shot, request.skill_id(), *owner, enemy));
    PlaySkills(shot, &SkillKind::Land);
    // Of the whole script only the results filed under this use's serial are returned; if there
    // are none, the map supplies an empty entry.
    Wire::ShotResult script = shot.TakeScript();
    *result.mutable_results() = (*script.mutable_skill_results())[result.skill_serial()].skill_result_infos();
    return result;
}

}
