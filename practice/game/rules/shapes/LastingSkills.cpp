/*
 * Plays the skills that outlast the shot they begin in. Most come as a pair: one function sets up
 * play.Use with turns, place, radius or target, and a partner reads that in later turns and acts
 * on it. A use runs until its turns are spent or its partner sets IsOver. What happens after a
 * shot is dated BetweenTurns and needs a call of ActBetweenTurns with it. The tonic has a third
 * step, which pays out at the next turn what was only announced before.
 */
#include "practice/game/rules/shapes/Blows.h"
#include "practice/game/rules/shapes/SkillKinds.h"
#include "practice/game/rules/shapes/SkillShapes.h"
#include "protocol/battle/AddBuffInfo.pb.h"
#include "staticdata/records/battle/BuffInfo.h"

#include <algorithm>

namespace Practice::Game::Shapes {
namespace {

using enum Common::Types::SkillResultParameterType;

// More turns than are waited for, so that these uses end through IsOver and not by the count.
constexpr int UntilItActs = 1000; // turns

template <class Field>
void LayField(SkillPlay& play, const Field& skill) {
    play.Use.TurnsLeft = skill.AliveTurn;
    play.Use.Radius = skill.Radius;
    play.Use.Drag = skill.DampingSpeed;
    // The serial of the unit whose end also ends the field, or 0 for none.
    play.Use.EndsWith = skill.IsFinishWhenDead ? play.Owner.Serial : 0;
}

// At the end of each turn of its side.
std::vector<Unit*> EnemiesInField(const SkillPlay& play) {
    // A radius of 0 means there is no field, so it does not even catch a unit standing on the
    // spot.
    if (!play.IsOwnTurn() || play.Use.Radius <= 0)
        return {};
    // The board is asked for the place, because a field may be tied to its owner, as BendSpace can
    // do.
    std::vector<Unit*> enemies = play.EnemiesAround(play.State.PlaceOf(play.Use), play.Use.Radius);
    std::erase_if(enemies, [](const Unit* enemy) { return !enemy->IsStanding(); });
    return enemies;
}

std::vector<Unit*> MatesInField(const SkillPlay& play) {
    std::vector<Unit*> mates = play.Mates();
    std::erase_if(mates, [&](const Unit* mate) {
        // A mate is inside as soon as its edge is: with a radius of 10 and a size of 1.5 it counts
        // up to 11.5 from the middle.
        return Vector2::Distance(mate->Position, play.Use.Place) > play.Use.Radius + mate->DefenseSize();
    });
    return mates;
}

// From the summoner. Gives the frame at which it and its splashes are over.
int Hurl(SkillPlay& play, const Parts::MissileInfo& missile, Unit& target, int launch) {
    // A target that has gone out is not hurt, but the missile still flies to its place and its
    // splashes go off.
    const MissileEnd end = FlyTo(play, missile, play.Summoner.Position, target.Position,
                                 target.IsOut ? nullptr : &target, launch);
    play.Add(EndFrame, end.Frame, &target, end.Frame, end.Place);
    // Arriving at 60 with 3 hits 10 frames apart, it is over at 80. A splash that takes 30 frames
    // makes that 90, and with the margin below 94 is returned.
    int over = end.Frame + (missile.MaxHitCount - 1) * Frames(missile.HitInterval);
    for (const auto& splash : missile.SplashInfos)
        over = std::max(over, end.Frame + Frames(splash->TotalProcessTime));
    return over + 4;
}

}

void PourBog(SkillPlay& play, const Skill::PoisonArea& skill) {
    LayField(play, skill);
    // An instant use only lays the field. It has no mark and no attack, and its place is not set
    // here.
    if (play.Use.IsInstant)
        return;
    const Unit& marked = play.MarkFirstHit();
    play.Use.Place = marked.Position;
    play.Now.BusyUntil(play.Attack(&marked));
}

void Poison(SkillPlay& play, const Skill::PoisonArea& skill) {
    const std::vector<Unit*> victims = EnemiesInField(play);
    for (Unit* victim : victims)
        play.Hurt(*victim, SkillPlay::BetweenTurns, ActionTableType::Damage);
    // With nobody in the bog there is nothing to show, so no action between the turns is asked
    // for.
    if (!victims.empty())
        play.ActBetweenTurns();
}

void BendSpace(SkillPlay& play, const Skill::GravityArea& skill) {
    LayField(play, skill);
    play.Use.FollowsOwner = skill.IsAttachTarget;
}

void Crush(SkillPlay& play, const Skill::GravityArea& skill) {
    // This damage falls within the shot, at its start, so unlike in Poison there is no action
    // between the turns.
    for (Unit* victim : EnemiesInField(play))
        play.Hurt(*victim, play.Start, ActionTableType::Damage);
}

void Scorch(SkillPlay& play, const Skill::LockOnMissileWithDamageArea& skill) {
    Unit* target = play.ChooseEnemy();
    if (target == nullptr || skill.MissileInfo == nullptr)
        return;
    play.Use.TurnsLeft = skill.AliveTurn;
    // The place is taken before the missile flies, so the area stays where the target was then.
    play.Use.Place = target->Position;
    // Without area damage the radius is 0, and EnemiesInField then finds nobody for Burn.
    play.Use.Radius = skill.AreaDamage != nullptr ? skill.AreaDamage->Radius : 0;
    const int launch = play.Attack(target);
    play.Add(LockOnTarget, launch, target);
    // Hurl runs first, as its result is the frame of the end. Its own records therefore come
    // before this one.
    play.Add(SkillEnd, Hurl(play, *skill.MissileInfo, *target, launch), nullptr);
}

void Burn(SkillPlay& play, const Skill::LockOnMissileWithDamageArea& skill) {
    const std::vector<Unit*> victims = EnemiesInField(play);
    for (Unit* victim : victims) {
        const float share =
            victim->IsSummoner() ? skill.GetPercentDamageForSummoner() : skill.GetPercentDamageForActor();
        // A share of the hit points left, not of the full ones: at a share of 0.1, 1000 loses 100
        // and, a turn later, 900 loses 90.
        play.HurtBy(*victim, SkillPlay::BetweenTurns, static_cast<float>(victim->Hp) * share);
    }
    if (!victims.empty())
        play.ActBetweenTurns();
}

void PlantRod(SkillPlay& play, const Skill::LightningRod& skill) {
    const Unit* target = play.ChooseEnemy();
    if (target == nullptr)
        return;
    play.Use.TurnsLeft = skill.AliveTurn;
    // The rod is bound to the enemy it stands on, not to the skill's owner.
    play.Use.EndsWith = target->Serial;
    play.Attack(target);
}

// Once for each hit of a later shot of its side.
void StrikeRod(SkillPlay& play, const Skill::LightningRod& skill) {
    Unit* target = play.State.Find(play.Use.Target);
    // In the turn it was planted the rod does not strike yet, unless the use is an instant one.
    if (target == nullptr || !play.IsOwnTurn() || (play.Use.Age == 0 && !play.Use.IsInstant))
        return;
    // With a limit of 3, a shot with five hits calls down three strikes, each a fixed delay after
    // its hit. The count starts afresh with each shot.
    for (int left = skill.MaxHitCount; const Contact& hit : play.Now.Hits)
        if (left-- > 0)
            play.Hurt(*target, hit.Frame + Frames(skill.AttackDelayTime), ActionTableType::Damage);
}

void LightFuse(SkillPlay& play, const Skill::CountDownBomb& skill) {
    play.Use.TurnsLeft = UntilItActs;
}

void Explode(SkillPlay& play, const Skill::CountDownBomb& skill) {
    if (play.Use.Age < skill.DelayTurn)
        return;
    // If the owner no longer stands, nobody is hurt, but the bomb is still used up and its end is
    // shown.
    if (play.Owner.IsStanding())
        for (Unit* victim : play.EnemiesAround(play.Owner.Position, skill.Radius))
            play.Hurt(*victim, SkillPlay::BetweenTurns, ActionTableType::Damage);
    play.ActBetweenTurns();
    play.Use.IsOver = true;
}

void MarkForAnchor(SkillPlay& play, const Skill::PiratesSkill& skill) {
    const Unit* target = play.ChooseEnemy();
    if (target == nullptr || skill.MissileInfo == nullptr)
        return;
    play.Use.TurnsLeft = UntilItActs;
    play.Add(LockOnTarget, play.Start, target);
}

// These frames count from the start of the action between the turns.
void HurlAnchor(SkillPlay& play, const Skill::PiratesSkill& skill) {
    Unit* target = play.State.Find(play.Use.Target);
    // At least one turn has to pass, even if the record says 0, so the anchor never falls in the
    // turn in which it was announced.
    if (target == nullptr || !play.IsOwnTurn() || play.Use.Age < std::max(1, skill.ActivateTurnCount))
        return;
    // The missile reports its end through BusyUntil in frames of the action between the turns. The
    // shot's own calm frame is put back afterwards, so that the two counts do not mix.
    const int calm = play.Now.CalmFrame;
    const int launch =
        1 + (skill.IntervalAction != nullptr ? Frames(skill.IntervalAction->AttackStartTime) : 0);
    play.Add(Attack, 1, target);
    play.Add(MissileActivate, launch, target);
    play.Add(SkillEnd, Hurl(play, *skill.MissileInfo, *target, launch), nullptr);
    play.Now.CalmFrame = calm;
    play.ActBetweenTurns();
    play.Use.IsOver = true;
}

// The potion flies to where the monster is when the summoner lets go of it, so the monster waits for that.
void PourTonic(SkillPlay& play, const Skill::AlchemistSkill& skill) {
    play.Use.TurnsLeft = skill.AliveTurn;
    // Has to be set before MatesInField is asked, which reads it.
    play.Use.Radius = skill.Radius;
    play.Now.HoldUntil = Frames(skill.ProcessTime()) + 2;
    for (Unit* mate : MatesInField(play)) {
        play.GiveBuff(*mate, skill.BuffId);
        play.Heal(*mate, play.Start, static_cast<int>(play.Value(SkillParamType::Hp, *mate)));
    }
}

// A client keeps these until the next turn begins, so they are not in this turn's hit points.
void PromiseTonic(SkillPlay& play, const Skill::AlchemistSkill& skill) {
    // Done only at the end of the other side's turn, since the heal is due when the tonic's own
    // side comes next.
    if (play.IsOwnTurn() || play.Use.IsOver)
        return;
    for (const Unit* mate : MatesInField(play)) {
        const auto amount = static_cast<int>(play.Value(SkillParamType::Hp, *mate));
        // Only a record: the hit points stay as they are until RefreshByTonic heals those whose
        // serials are kept here.
        play.Add(HpDelta, SkillPlay::BetweenTurns, mate, amount);
        play.Use.ToRefresh.push_back(mate->Serial);
    }
}

void TakeStance(SkillPlay& play, const Skill::CounterAction& skill) {
    play.Use.TurnsLeft = skill.AliveTurn;
    play.Use.Guard = skill.DamageReduceRate;
}

void Counter(SkillPlay& play, const Skill::CounterAction& skill) {
    constexpr int MostOnAClient = 5;
    if (play.IsOwnTurn() || play.Now.Hits.empty())
        return;
    // Each of the first few hits is paid back on its own: at a rate of 0.5, hits of 100 and 200
    // return 50 and 100. A projectile count of 0 still gives one.
    for (int left = std::clamp(skill.ProjectileCount, 1, MostOnAClient); const Contact& hit : play.Now.Hits)
        if (left-- > 0)
            play.HurtBy(*play.Now.Shooter, SkillPlay::BetweenTurns,
                        static_cast<float>(hit.Damage) * skill.CounterDamageRate);
    play.ActBetweenTurns();
}

void Bristle(SkillPlay& play, const Skill::MonsterCounterAction& skill) {
    play.Use.TurnsLeft = skill.AliveTurn;
    play.State.AddBuff(play.Owner, skill.BuffId, play.Use.Level);
    play.GiveShield(play.Owner, skill.ShieldAliveTurn);
}

void Prick(SkillPlay& play, const Skill::MonsterCounterAction& skill) {
    for (const Contact& hit : play.Now.Hits) {
        if (hit.With != &play.Owner || hit.Damage <= 0)
            continue;
        Unit& shooter = *play.Now.Shooter;
        // The loss is read from the hit points before and after, so it is what the shooter really
        // lost and not what the hit was worth.
        const int before = shooter.Hp;
        play.Hurt(shooter, hit.Frame, ActionTableType::Damage);
        play.Now.MakeUpByLaterHeals(shooter, hit.Frame, before - shooter.Hp);
    }
}

void StartHunt(SkillPlay& play, const Skill::KillStack& skill) {
    play.Use.TurnsLeft = UntilItActs;
}

void CountKills(SkillPlay& play, const Skill::KillStack& skill) {
    // An owner who is out ends the hunt, whatever was killed. Without new kills in a turn of its
    // side the function returns early, as there is nothing to show.
    if (play.Owner.IsOut) {
        play.Add(SkillEnd, SkillPlay::BetweenTurns, &play.Owner);
        play.Use.IsOver = true;
    } else if (play.IsOwnTurn() && play.Now.Kills > 0) {
        // The buff gets the sum of all kills so far, the record only the new ones: after 2 kills,
        // one more gives the buff 3 and the record 1.
        play.Use.Stacks += play.Now.Kills;
        play.State.AddBuff(play.Owner, skill.BuffId, play.Use.Level, play.Use.Stacks);
        play.Add(Common::Types::SkillResultParameterType::Buff, SkillPlay::BetweenTurns, &play.Owner,
                 play.Now.Kills);
    } else {
        return;
    }
    play.ActBetweenTurns();
}

void Drain(SkillPlay& play, const Skill::HpDrain& skill) {
    // Only what the owner dealt as the shooter counts; in any other shot this is 0 and nothing is
    // healed.
    const float dealt = play.Now.Shooter == &play.Owner ? static_cast<float>(play.Now.DealtByShooter) : 0;
    const auto amount = static_cast<int>(dealt * play.Value(SkillParamType::HpRate, play.Owner));
    if (amount > 0 && play.Owner.IsStanding())
        play.Heal(play.Owner, SkillPlay::BetweenTurns, amount);
    play.ActBetweenTurns(); // also to send the bats away
}

}

namespace Practice::Game {

// Carries out what PromiseTonic announced: heals each mate noted and starts its tonic buff afresh,
// with a renewal record for every buff that is reset.
void RefreshByTonic(Board& board, Wire::AddBuffInfo& renewals) {
    for (SkillUse& use : board.Uses) {
        // The list is emptied as it is read, so a promise is kept once even if this is called
        // again.
        for (const int serial : std::exchange(use.ToRefresh, {})) {
            Unit& mate = *board.Find(serial);
            mate.Heal(
                static_cast<int>(board.Rules.SkillValue(use.Info->Id, use.Level, SkillParamType::Hp, false)));
            // The skill's first buff is taken as the tonic's, so its record must name at least
            // one.
            const std::string buffId = use.Info->GetBuffIds().front();
            for (Buff& buff : mate.Buffs) {
                if (buff.Info->Id != buffId)
                    continue;
                // Back to the full number of turns; what was left is not added.
                buff.TurnsLeft = buff.Info->AliveTurn;
                auto* renewal = renewals.add_active_buff_infos();
                renewal->set_target_serial(serial);
                renewal->set_buff_id(buffId);
                renewal->set_buff_level(buff.Level);
                renewal->set_is_reset(true);
            }
        }
    }
}

}
