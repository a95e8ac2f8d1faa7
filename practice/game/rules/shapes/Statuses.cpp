/*
 * Carries out the skills that change units instead of striking them: buffs, shields, heals, size,
 * position and targeting. State.AddBuff changes a unit silently, while the play's GiveBuff,
 * GiveShield and Heal also write an entry, so the choice between them decides what the script
 * tells. Skills that last leave their terms in play.Use, such as TurnsLeft and EndsWith, which
 * remain after the function returns.
 */
#include "practice/game/rules/shapes/ActionKinds.h"
#include "practice/game/rules/shapes/SkillShapes.h"
#include "staticdata/records/battle/MoveInfo.h"

#include <algorithm>

namespace Practice::Game::Shapes {
namespace {

using enum Common::Types::SkillResultParameterType;

// Cast on the summoner, a skill is for all its monsters.
std::vector<Unit*> Receivers(const SkillPlay& play) {
    return play.Owner.IsSummoner() ? play.Mates() : std::vector{&play.Owner};
}

// A null shield is allowed, so Shield and Pin can pass theirs on unchecked.
void ShieldAll(SkillPlay& play, const Skill::SubInfo::Shield* shield) {
    if (shield != nullptr)
        for (Unit* receiver : shield->IsTeam ? play.Mates() : std::vector{&play.Owner})
            play.GiveShield(*receiver, shield->AliveTurn);
}

}

// Here and below: a client adds the buff without being told, and an instant cast must come without entries.
void Embolden(SkillPlay& play, const Skill::StatusDelta& skill) {
    // IsTeam outranks IsSummoner: with both set, the mates get the buff.
    for (Unit* receiver :
         skill.IsTeam ? play.Mates() : std::vector{skill.IsSummoner ? &play.Summoner : &play.Owner})
        play.State.AddBuff(*receiver, skill.BuffId, play.Use.Level);
    if (!play.Use.IsInstant) {
        // Attack reads Start, so it has to be set first. If the process takes 30 frames, Attack
        // returns 31 and the end is written at 33.
        play.Start = 1;
        play.Add(SkillEnd, play.Attack(&play.Owner) + 2, &play.Owner);
    }
}

void Overcharge(SkillPlay& play, const Skill::LightningManSkill& skill) {
    using enum Common::Types::SizeType;
    for (Unit* receiver : Receivers(play))
        play.State.AddBuff(*receiver, skill.DamagePenaltyBuffId, play.Use.Level);
    const auto size = play.Owner.SizeType();
    Boost& boost = play.State.Boosted;
    // Any size but Small and Medium takes the large rates. A size without rates adds no speed or
    // damping, but the damage boosts below still apply.
    if (const auto& rates = size == Small    ? skill.SmallMoveRateInfo
                            : size == Medium ? skill.MediumMoveRateInfo
                                             : skill.LargeMoveRateInfo) {
        boost.SpeedRate += rates->MoveSpeedRate;
        boost.HitDampingSaved += rates->HitDampingRate;
    }
    boost.DamageRatePerHit += skill.AddNormalDamageRateWhenHit;
    // The rates above add up over several casts, but this pointer is replaced, so the last cast
    // decides.
    boost.HitCountRates = &skill.HitCountDamageRates;
    if (!play.Use.IsInstant) {
        play.Start = 1;
        play.Attack(&play.Owner);
    }
}

void Drink(SkillPlay& play, const Skill::TrollPotion& skill) {
    // Healing the unit directly, not through play.Heal, writes no HpDelta entry. The false asks
    // for the value of a receiver that is not a summoner.
    play.Owner.Heal(
        static_cast<int>(play.State.Rules.SkillValue(skill.Id, play.Use.Level, SkillParamType::Hp, false)));
}

void Expose(SkillPlay& play, const Skill::ExposeWeakPoint& skill) {
    play.State.Boosted.BackHitRate += play.Value(SkillParamType::DamageRate, play.Owner);
}

void ShootAgain(SkillPlay& play, const Skill::SkillInfo& skill) {
    play.State.Order.Promised = play.Team;
}

void Shield(SkillPlay& play, const Skill::Shield& skill) {
    ShieldAll(play, skill.ShieldInfo.get());
}

void HealPicked(SkillPlay& play, const Skill::PickMonsterHeal& skill) {
    for (Unit* receiver : Receivers(play)) {
        // The value is asked for anew for each receiver, since it can depend on who receives it.
        play.Heal(*receiver, play.Start, static_cast<int>(play.Value(SkillParamType::Hp, *receiver)));
        play.GiveBuff(*receiver, skill.BuffId);
    }
}

void Sharpen(SkillPlay& play, const Skill::MiracleVision& skill) {
    for (Unit* receiver : Receivers(play))
        play.GiveBuff(*receiver, skill.BuffId);
}

void DelayCombo(SkillPlay& play, const Skill::DelayedComboAction& skill) {
    // An owner whose id is in the list sets off no combo, yet still gets the buff.
    play.Use.SetsOffCombo = std::ranges::count(skill.ExcepedMonsterIds, play.Owner.Id) == 0;
    play.GiveBuff(play.Owner, skill.BuffId);
}

void Grow(SkillPlay& play, const Skill::ChangeSize& skill) {
    Unit& owner = play.Owner;
    if (!owner.IsMonster())
        return;
    // Counts the owner's uses that changed its scale. A cast that only repeats the last step
    // leaves its own Scale alone and so is not counted.
    const auto grown = static_cast<int>(std::ranges::count_if(
        play.State.Uses, [&](const SkillUse& use) { return use.Owner == owner.Serial && use.Scale != 1; }));
    // The next step or, at the last one already, that again without growing.
    const Skill::ChangeSize::Size* step = nullptr;
    // The last fitting step wins, so steps of one size must stand in rising order of StackCount.
    // With steps 1, 2 and 3 and one growth so far, step 2 is chosen; after three growths it is
    // step 3 again.
    for (const auto& size : skill.Sizes)
        if (size->SizeType == owner.SizeType() && size->StackCount <= grown + 1)
            step = size.get();
    if (step == nullptr)
        return;
    // The multiplier goes to the unit and to the use, where later casts find it when they count.
    // Step 3 after three growths skips this, but still renews the buff and the heal.
    if (step->StackCount > grown)
        owner.Scale *= play.Use.Scale = step->Multiplier;
    // A lobbed monster gets another move than a slung one; an id of 0 keeps the move it has.
    const bool isLobbed = dynamic_cast<const Data::ParabolicInfo*>(owner.Move) != nullptr;
    if (const int moveId = isLobbed ? skill.ParabolicMoveId : skill.SlingMoveId; moveId != 0)
        owner.Move = &*play.State.Rules.Tables().MoveInfos()[moveId];
    if (skill.IsSelfSealCombo)
        owner.SealedTurns = skill.AliveTurn;

    play.Use.TurnsLeft = skill.AliveTurn;
    play.Use.CountsBothSides = true;
    play.Use.EndsWith = owner.Serial;
    play.Add(StackCount, play.Start, &owner, step->StackCount);
    play.GiveBuff(owner, skill.BuffId, step->StackCount);
    play.Heal(owner, play.Start, static_cast<int>(play.Value(SkillParamType::Hp, owner)));
}

// With the monster that is picked to shoot.
void Switch(SkillPlay& play, const Skill::SwitchPosition& skill) {
    Unit* partner = play.State.Find(play.State.Shooter);
    // All is checked before anything changes, so a refused switch leaves no moved unit, buff or
    // entry.
    if (!play.Use.IsInstant || partner == nullptr || partner == &play.Owner ||
        !play.State.CanBeMoved(*partner) || !play.State.CanBeMoved(play.Owner))
        return;
    std::swap(play.Owner.Position, partner->Position);
    play.State.AddBuff(*partner, skill.BuffId, play.Use.Level);
    play.Add(SwitchPosition, play.Start, partner);
}

void Restore(SkillPlay& play, const Skill::RestorePosition& skill) {
    if (!play.Owner.IsStanding())
        return;
    // Attack writes the owner's position into its entry, so it must come before the move. With
    // Start at 11 and a recovery of 20 frames, the heal falls on 31 and the end on 37.
    play.Attack(&play.Owner);
    const int back = play.Start + Frames(skill.RecoverHpTime());
    play.Owner.Position = play.Use.Place;
    play.Heal(play.Owner, back, static_cast<int>(play.Value(SkillParamType::Hp, play.Owner)));
    play.Add(SkillEnd, back + 6, &play.Owner);
}

void Pin(SkillPlay& play, const Skill::LockPosition& skill) {
    Unit* picked = play.State.Find(play.Use.Target);
    Unit& target = picked != nullptr ? *picked : play.Owner;
    // The target is written back, so that the use names the owner too when nobody was picked.
    play.Use.Target = play.Use.EndsWith = target.Serial;
    play.Use.PinsTarget = play.Use.CountsBothSides = true;
    // One turn more than the record says: an AliveTurn of 2 gives 3.
    play.Use.TurnsLeft = skill.AliveTurn + 1;
    play.State.AddBuff(target, skill.BuffId, play.Use.Level);
    play.Add(Active, play.Start, &target);
    // The shield goes to the owner or its mates, not to the pinned target.
    ShieldAll(play, skill.ShieldInfo.get());
}

void DrawCombos(SkillPlay& play, const Skill::LockOnComboAction& skill) {
    const Unit* target = play.ChooseEnemy();
    if (target == nullptr)
        return;
    // IsDrawnBy is handed the use, so its fields are filled in before the mates are tested.
    play.Use.DrawsCombos = true;
    play.Use.TurnsLeft = skill.AliveTurn;
    play.Use.EndsWith = target->Serial;
    for (Unit* mate : play.Mates())
        if (IsDrawnBy(play.State, play.Use, *mate))
            play.State.AddBuff(*mate, skill.BuffId, play.Use.Level);
    play.Attack(target);
}

void Turncoat(SkillPlay& play, const Skill::Betray& skill) {
    Unit* target = play.ChooseEnemy();
    if (target == nullptr)
        return;
    play.Use.TurnsLeft = skill.AliveTurn;
    // EndsWith names the enemy that was turned, not the owner who cast the skill.
    play.Use.EndsWith = target->Serial;
    play.State.AddBuff(*target, skill.BuffId, play.Use.Level);
    play.Attack(target);
}

}
