/*
 * Plays out the skills that strike within a single shot, writing damage, pushes and result records
 * at frame numbers. Most of them mark an enemy the shot has hit, or choose one, then take from
 * Attack the frame of the blow and count flights and delays from there. The hurting is done
 * directly for simple circles and handed to the splashes, beams and missiles of Blows.h for the
 * rest. Closing records such as SkillEnd are written last, because their frame depends on all that
 * came before.
 */
#include "practice/game/rules/shapes/Blows.h"
#include "practice/game/rules/shapes/SkillShapes.h"

#include <algorithm>

namespace Practice::Game::Shapes {
namespace {

using enum Common::Types::SkillResultParameterType;

// A homing projectile needs longer the farther it goes, while a lobbed one is in the air equally
// long for any distance. Anything else takes 0 frames. That includes a null move, since
// dynamic_cast passes null through, so callers need not check whether the skill has a projectile.
int FlightFrames(const Skill::Projectile::IProjectileMove* move, Vector2 from, Vector2 to) {
    if (const auto* homing = dynamic_cast<const Skill::Projectile::Homing*>(move))
        return Frames(homing->StartTime) + TravelFrames(homing->Speed, Vector2::Distance(from, to));
    const auto* lob = dynamic_cast<const Skill::Projectile::Parabolic*>(move);
    return lob != nullptr ? Frames(lob->StartTime + lob->AirTime) : 0;
}

// As many hits as fit into the time for which the clients show the skill.
void Batter(SkillPlay& play, Unit& victim, int first, float interval, int mostHits) {
    // At least one frame, or the division below would be by zero for an interval that rounds to
    // nothing.
    const int step = std::max(1, Frames(interval));
    // With 60 frames to live and a step of 20 this gives 3 hits, at first, first + 20 and first +
    // 40. A skill that lives shorter than one step still hits once. The clamp needs mostHits to be
    // at least 1, which the callers see to.
    const int hits = std::clamp(Frames(play.Use.Info->AliveTime) / step, 1, mostHits);
    for (int hit = 0; hit < hits; ++hit)
        play.Hurt(victim, first + hit * step, ActionTableType::Damage);
}

// Every enemy that was hit is marked at that moment, up to a number.
std::vector<Unit*> MarkVictims(SkillPlay& play, size_t most) {
    // The order is that of Victims(), and callers rely on it: the first one is who the summoner
    // attacks, and the place in the list picks the laser or the ball.
    std::vector<Unit*> marked;
    for (const Contact& victim : play.Now.Victims()) {
        // Tested before anything is marked, so a limit of 0 leaves no mark at all.
        if (marked.size() == most)
            break;
        play.MarkFirstHit();
        play.Add(Marking, victim.Frame, victim.With);
        marked.push_back(victim.With);
    }
    return marked;
}

}

void Boom(SkillPlay& play, const Skill::BoomShot& skill) {
    // The boom is centred either on the summoner or on the enemy hit first. Only in the second
    // case is a hit marked.
    const bool isAtHome = skill.BoomPosition == Skill::BoomShot::BoomPositionType::MySummoner;
    const Unit& marked = isAtHome ? play.Summoner : play.MarkFirstHit();
    const Vector2 centre = marked.Position;
    const int frame = play.Attack(&marked);
    for (Unit* victim : play.EnemiesAround(centre, skill.Radius)) {
        play.Hurt(*victim, frame, ActionTableType::Damage);
        // The marked unit is itself the centre, so there is no direction in which it could be
        // pushed away. It takes the damage only.
        if (victim != &marked)
            Push(play, skill.PushInfo.get(), *victim, frame, DirectionTo(centre, victim->Position));
    }
}

void Whirl(SkillPlay& play, const Skill::Tornado& skill) {
    const Unit& marked = play.MarkFirstHit();
    // A tornado that travels goes to the skill's owner, one without a move object rises where the
    // marked unit stands. In that second case FlightFrames adds nothing, so the damage begins with
    // the attack itself.
    const Vector2 centre = skill.ActiveMoveObject != nullptr ? play.Owner.Position : marked.Position;
    const int frame =
        play.Attack(&marked) + FlightFrames(skill.ActiveMoveObject.get(), play.Summoner.Position, centre);
    // The hit limit is left open here, so the time the skill is alive alone decides how often each
    // enemy is hurt.
    for (Unit* victim : play.EnemiesAround(centre, skill.Radius))
        Batter(play, *victim, frame, skill.HitInterval, std::numeric_limits<int>::max());
}

void Seal(SkillPlay& play, const Skill::SealComboAction& skill) {
    // Minions are passed over, so the seal centres on the first other unit that was hit, even if a
    // minion was hit before it.
    const auto struck =
        std::ranges::find_if(play.Now.Hits, [](const Contact& hit) { return !hit.With->IsMinion(); });
    play.MarkFirstHit();
    // If only minions or nobody was hit, the centre is the skill's owner. A single-target seal
    // then finds no enemy equal to the marked unit and hurts nobody.
    const Unit& marked = struck != play.Now.Hits.end() ? *struck->With : play.Owner;
    const int frame = play.Attack(&marked);
    for (Unit* victim : play.EnemiesAround(marked.Position, skill.Radius)) {
        if (skill.IsSingleTarget && victim != &marked)
            continue;
        play.Hurt(*victim, frame, ActionTableType::Damage);
        // The number replaces what was left of an earlier seal, it does not add to it.
        victim->SealedTurns = skill.SealedTurn;
    }
    // Needed for the case in which nobody stood in the radius: the shot still lasts until the
    // frame of the attack.
    play.Now.BusyUntil(frame);
}

void SplashOnVictims(SkillPlay& play, const Skill::SplashOnHitTarget& skill) {
    // Comes before MarkVictims, so a skill without splashes leaves no marks either.
    if (skill.SplashInfos.empty())
        return;
    int frame = play.Start;
    // The splashes go off one victim after the other. The listed intervals are used up in order,
    // then HitTime serves for all further gaps: with two intervals and four victims, the third gap
    // is HitTime. A hit limit of 0 counts as 1.
    for (size_t at = 0;
         const Unit* victim : MarkVictims(play, static_cast<size_t>(std::max(1, skill.MaxHitCount)))) {
        play.Add(Active, frame, victim);
        Splashes(play, skill.SplashInfos, victim->Position, frame);
        frame += Frames(at < skill.NextSplashIntervalSeconds.size() ? skill.NextSplashIntervalSeconds[at++]
                                                                    : skill.HitTime);
    }
}

void Cross(SkillPlay& play, const Skill::CrossLaser& skill) {
    const Unit& marked = play.MarkFirstHit();
    // This kind waits out the summoner's delay twice.
    const int start = play.Attack(&marked) + Frames(skill.ShotAction().SkillAtk_Animation_DelayTime);
    // One list for all arms of the cross, so an enemy standing where they meet is hurt by the
    // first arm that reaches it and spared by the others.
    std::vector<Unit*> struck;
    for (const auto& laser : skill.LaserInfos)
        Beam(play, *laser, marked.Position, SeenBy(TeamType::Black, laser->WorldDirection), start, &struck);
}

void SummonerBeam(SkillPlay& play, const Skill::LockOnLaser& skill) {
    const Unit* target = play.ChooseEnemy();
    if (target == nullptr)
        return;
    const int frame = play.Attack(target);
    const Vector2 direction = DirectionTo(play.Summoner.Position, target->Position);
    // The enemies are gone through here and not by Beam, as the hits repeat for as long as the
    // skill is shown. Beam's stop at a barrier therefore does not apply.
    for (Unit* victim : play.EnemiesAlong(play.Summoner.Position, direction, skill.Length, skill.Radius)) {
        // The limit is raised to at least 1 because Batter clamps between 1 and this number.
        Batter(play, *victim, frame, skill.HitInterval, std::max(1, static_cast<int>(skill.MaxHitCount)));
        Push(play, skill.PushInfo.get(), *victim, frame, direction);
    }
}

void SummonerBeams(SkillPlay& play, const Skill::MultiLockOnLaser& skill) {
    // Asking for no more victims than there are lasers keeps the index in the loop below valid for
    // both lists.
    const std::vector<Unit*> targets = MarkVictims(play, skill.LaserInfos.size());
    if (targets.empty())
        return;
    // One attack serves all the beams, so they start at the same frame.
    const int frame = play.Attack(targets.front());
    const Vector2 from = play.Summoner.Position;
    for (size_t at = 0; at < targets.size(); ++at) {
        play.Add(LockOnTarget, frame, targets[at], static_cast<int>(at));
        // No list of struck units is handed over, so an enemy in the way of two beams is hurt by
        // both.
        Beam(play, *skill.LaserInfos[at], from, DirectionTo(from, targets[at]->Position), frame);
    }
}

// Nothing may follow the last damage, and there is a projectile for each.
void FireBalls(SkillPlay& play, const Skill::ChainFireBall& skill) {
    // Without a projectile the count is 0, no one is marked and the function ends before the
    // remainder by targets.size() is taken.
    const int count = skill.ActiveMoveObject != nullptr ? skill.ActiveMoveObject->Count : 0;
    const std::vector<Unit*> targets = MarkVictims(play, static_cast<size_t>(count));
    if (targets.empty())
        return;
    const int first = play.Attack(targets.front());
    for (int ball = 0; ball < count; ++ball) {
        // The balls go round the targets in turn: five balls on two targets hit the first three
        // times and the second twice.
        Unit& victim = *targets[static_cast<size_t>(ball) % targets.size()];
        const int frame = first + ball * Frames(skill.HitTime);
        // The damage is dated at the frame the ball sets out, and BusyUntil then keeps the shot
        // going until that ball has landed.
        play.Hurt(victim, frame, ActionTableType::Damage);
        play.Now.BusyUntil(
            frame + FlightFrames(skill.ActiveMoveObject.get(), play.Summoner.Position, victim.Position));
    }
}

void Lightning(SkillPlay& play, const Skill::ChainLightning& skill) {
    if (play.Now.Hits.empty() || skill.ActiveMoveObject == nullptr)
        return;
    Unit* victim = &play.MarkFirstHit();
    int frame = play.Attack(victim);
    Vector2 from = play.Summoner.Position;
    // The units the lightning has not struck yet. Each victim is taken out before the next is
    // looked for, so nobody is struck twice and a hop cannot end where it began.
    std::vector<Unit*> left = play.Enemies();
    for (int hops = static_cast<int>(skill.MaxHitCount); hops > 0 && victim != nullptr; --hops) {
        play.Hurt(*victim, frame, ActionTableType::Damage); // the frame at which the hop sets out
        // A hit at frame 30 with a flight of 10 frames and an interval of 5 puts the next hit at
        // frame 45. The flight is measured from the place before, so `from` may only move on
        // afterwards.
        frame +=
            FlightFrames(skill.ActiveMoveObject.get(), from, victim->Position) + Frames(skill.HitInterval);
        from = victim->Position;
        std::erase(left, victim);
        // The radius counts from the unit just struck, not from the summoner. With nobody in reach
        // this is null and the chain ends early.
        victim = Nearest(left, from, skill.Radius);
    }
    play.Add(SkillEnd, frame, nullptr);
}

void SummonerMissiles(SkillPlay& play, const Skill::LockOnMissile& skill) {
    Unit& marked = play.MarkFirstHit();
    const int launch = play.Attack(&marked);
    play.Add(LockOnTarget, launch, &marked);
    for (int index = 0; const auto& missile : skill.MissileInfos) {
        // When the marked unit is the skill's own owner, no target is given, so the missile flies
        // there and only its splashes can hurt.
        const MissileEnd end = FlyTo(play, *missile, play.Summoner.Position, marked.Position,
                                     &marked != &play.Owner ? &marked : nullptr, launch);
        play.Add(EndFrame, end.Frame, &marked, index++, end.Place);
    }
    // Read after the loop, when each missile has reported its end through BusyUntil.
    play.Add(SkillEnd, play.Now.CalmFrame + 4, nullptr);
}

void SummonerSwarm(SkillPlay& play, const Skill::HomingMissile& skill) {
    play.Attack(nullptr);
    // The swarm starts with the shot, not with the frame of the attack, and without a target it
    // spreads over the enemies.
    Swarm(play, skill.CurvedMissileInfos, play.Summoner.Position, nullptr, play.Start);
}

// The bullet flies from the summoner to its target, drives that on to the wall, and bursts there.
void Bullet(SkillPlay& play, const Skill::BulletRush& skill) {
    Unit* target = play.ChooseEnemy();
    if (target == nullptr || skill.RushInfo == nullptr || skill.RushInfo->SplashInfo == nullptr)
        return;
    const Parts::RushInfo& rush = *skill.RushInfo;
    const Vector2 direction = DirectionTo(play.Summoner.Position, target->Position);
    Vector2 bullet = play.Summoner.Position;
    int frame = play.Attack(target);
    // Moves the bullet one step per frame and writes each place down. Both the frame and the
    // bullet's place carry over from one call to the next. A way of 20 in 10 frames makes steps of
    // 2; at least one frame is taken, so the division holds. A driven unit gets the same steps,
    // and its real position changes along with the records.
    const auto fly = [&](float way, const PartList<Parts::MoveParamInfo>& speeds, Unit* driven) {
        const int frames = std::max(1, TravelFrames(speeds, way));
        const Vector2 step = direction * (way / static_cast<float>(frames));
        for (int done = 0; done < frames; ++done) {
            play.Add(DummyPosition, ++frame, nullptr, {}, bullet += step);
            if (driven != nullptr)
                play.Add(Position, frame, driven, {}, driven->Position += step);
        }
    };
    // The way is shortened by both bodies' sizes, so the bullet stops where it touches the target
    // and not in its middle.
    fly(Vector2::Distance(bullet, target->Position) - target->DefenseSize() - skill.BulletRadius,
        rush.MoveParams, nullptr);
    play.Add(OnRushTargetCollided, frame, target);
    HurtInSeries(play, rush, *target, frame);
    // A target that cannot be moved stays, and the bullet bursts where it touched it. Otherwise
    // both go on as far as the target has room, at the rush speeds if there are such and at the
    // flight speeds if not.
    if (play.State.CanBeMoved(*target))
        fly(play.State.RoomAhead(target->Position, direction, target->DefenseSize()),
            rush.RushMoveParams.empty() ? rush.MoveParams : rush.RushMoveParams, target);
    play.Add(OnRushSplashStart, ++frame, nullptr);
    Splash(play, *rush.SplashInfo, bullet, frame);
    play.Add(SkillEnd, play.Now.CalmFrame + 1, nullptr);
}

}
