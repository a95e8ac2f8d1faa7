/*
 * Two skills that play a list of hits already decided, one projectile after another. In both,
 * SetInfo builds the projectiles once, ActiveSkill resets the counters, SetSkillResult takes in
 * the script and UpdateAction drives it by frame count. The fireballs are thrown at fixed
 * intervals and may be in the air together, and the skill ends when all have been counted as
 * arrived. The lightning has one projectile that hops from target to target, each hop waiting for
 * the last to land. Damage is dealt on arrival, not on launch.
 */
#include "battle/skills/areas/ChainSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/skills/projectiles/HomingMissile.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using ::Projectile::TargetProjectile;
namespace Records = Common::StaticData::Skill;

// ChainFireBall

void ChainFireBall::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    const auto& move = InfoAs<Records::ChainFireBall>().ActiveMoveObject;
    // A record without a moving object leaves the list empty, and Lunch then strikes without
    // flight.
    for (int k = 0; move != nullptr && k < move->Count; ++k) {
        if (const auto projectile =
                TargetProjectile::Create(fmt::format("Projectile_{}", k), Owner(), move)) {
            projectile->OnArrived.Add({this, &ChainFireBall::OnMissileArrived});
            _projectiles.push_back(projectile);
        }
    }
}

void ChainFireBall::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _arrivedCount = 0;
    _currentState = State::Ready;
    if (const Ref<Actor> summoner = Summoner())
        for (const auto& projectile : _projectiles)
            projectile->Owner().Transform.SetWorldPosition(summoner->Position());
}

void ChainFireBall::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    // This is the number of arrivals that CountArrivals waits for, so every damage step has to be
    // counted once, flown or not.
    _missileCount = _script.All(ResultType::Damage).size();
    _markingInfos = _script.All(ResultType::Marking);
}

void ChainFireBall::UpdateAction(int frameCount) {
    // Leaving Ready at the attack frame makes the launch happen once per use and also ends the
    // posting of markings.
    if (!IsDoing || _currentState != State::Ready)
        return;
    PostDueMarkings(_markingInfos, frameCount);
    if (frameCount < _script.FrameOf(ResultType::Attack))
        return;
    _currentState = State::Active;
    // With nothing to throw, no arrival would come to end the skill.
    if (_missileCount == 0)
        IsDoing = false;
    else
        RunInUse(Lunch());
}

Routine ChainFireBall::Lunch() {
    size_t launched = 0;
    // The size is asked anew each round, because the last arrival clears the script while this
    // routine may still be waiting.
    for (size_t i = 0; i < _script.Steps().size(); ++i) {
        if (launched == _projectiles.size()) {
            Debug::LogError("Invalid MissileIndex");
            // With 5 damage steps and 3 projectiles, three fly and the last two strike at once;
            // the skill still ends at a count of 5.
            StrikeWithoutFlight(i);
            co_return;
        }
        if (_script.Steps()[i].Type() != ResultType::Damage)
            continue;
        // The first throw has its wind-up in any case; later ones have it unless the record's
        // chain animation is -1.
        if (launched == 0 || InfoAs<Records::ChainFireBall>().ChainAttackAnimationIndex != -1)
            co_yield WindUpThrow(launched);
        Throw(*_projectiles[launched++], i);
        co_yield Seconds{InfoAs<Records::ChainFireBall>().HitTime};
    }
}

// With the one hand, then with the other.
Routine ChainFireBall::WindUpThrow(size_t launch) {
    const auto staging = Info()->ShotAction();
    // Launches 0, 2 and 4 use the skill's usual attack animation, 1 and 3 the chain one.
    PlaySummonerAttack(launch % 2 == 0 ? Info()->SummonerSkillAttackAnimationIndex
                                       : InfoAs<Records::ChainFireBall>().ChainAttackAnimationIndex);
    co_yield Seconds{staging.SkillAtk_StartTime};
    Run(AttachEffect(0, staging.SkillAtk_Summoner_Effect_Path, {}));
}

void ChainFireBall::Throw(TargetProjectile& projectile, size_t stepIndex) {
    // A copy, which outlasts the script if an arrival clears it.
    const Result step = _script.Steps().at(stepIndex);
    const std::optional<float> damage = step.Number();
    // A step without a number gets no target and zero damage, yet it is still launched, as it is
    // part of _missileCount.
    projectile.Active(Summoner(), damage ? step.HitActor : nullptr, damage.value_or(0),
                      ::Projectile::HomingMissile::DeployDir(
                          *InfoAs<Records::ChainFireBall>().ActiveMoveObject, stepIndex));
    PostAttack(step.HitActor);
}

void ChainFireBall::StrikeWithoutFlight(size_t firstStepIndex) {
    size_t count = 0;
    for (const Result& step : std::span(_script.Steps()).subspan(firstStepIndex)) {
        if (step.Type() != ResultType::Damage)
            continue;
        PostAttack(step.HitActor);
        Strike(step, {});
        ++count;
    }
    // Counted after the loop and not within it: reaching the total clears the script that the loop
    // walks over.
    CountArrivals(count);
}

void ChainFireBall::OnMissileArrived(Ref<ActorBase> target, glm::vec3 position, float damage) {
    Strike(target, damage, {});
    CountArrivals(1);
}

void ChainFireBall::CountArrivals(size_t count) {
    _arrivedCount += count;
    if (_arrivedCount < _missileCount)
        return;
    _script.Clear();
    IsDoing = false;
}

void ChainFireBall::ReleaseUse() {
    // Those still in flight are stopped but kept, since they are built once in SetInfo and serve
    // the next use.
    for (const auto& projectile : _projectiles)
        projectile->Stop();
}

// ChainLightning

void ChainLightning::SetInfo(int id, int level, int serial) {
    FirstHitSkill::SetInfo(id, level, serial);
    _missile =
        TargetProjectile::Create("Projectile", Owner(), InfoAs<Records::ChainLightning>().ActiveMoveObject);
    if (_missile)
        _missile->OnArrived.Add({this, &ChainLightning::OnProjectileArrived});
}

void ChainLightning::ActiveSkill(Ref<Actor> owner) {
    FirstHitSkill::ActiveSkill(owner);
    _from = Summoner();
    _landedCount = 0;
    _isMissileActive = false;
}

void ChainLightning::SetSkillResult(const std::vector<Result>& infos) {
    FirstHitSkill::SetSkillResult(infos);
    _damageList = _script.All(ResultType::Damage);
}

void ChainLightning::UpdateAction(int frameCount) {
    FirstHitSkill::UpdateAction(frameCount);
    // Both conditions are needed: a late bolt keeps the skill going past its end frame, and early
    // ones wait for that frame. Without any damage the frame alone decides.
    if (IsDoing && _landedCount >= _damageList.size() && frameCount >= _script.FrameOf(ResultType::SkillEnd))
        IsDoing = false;
}

void ChainLightning::Attack() {
    RunInUse(DoAction());
}

Routine ChainLightning::DoAction() {
    co_yield WindUp();
    // The script may hold no steps, and then nobody is attacked.
    if (_landedCount < _script.Steps().size())
        PostAttack(_script.Steps()[_landedCount].HitActor);
}

void ChainLightning::UpdateAttack(int frameCount) {
    // A hop needs its frame to be due and the one before it to be finished. If the second is due
    // at frame 40 but the first is still flying or pausing then, it starts late.
    if (_isMissileActive || _landedCount >= _damageList.size() ||
        frameCount < _damageList[_landedCount].FrameCount)
        return;
    const Result& hop = _damageList[_landedCount];
    const std::optional<float> damage = hop.Number();
    // A hop with no number or no target is counted as landed, so that it cannot block the end.
    // _from stays as it was, and the next hop starts from there.
    if (!damage || !hop.HitActor) {
        ++_landedCount;
        return;
    }
    _isMissileActive = true;
    // Without a projectile the hop lands at once, through the same handler, so counting and pause
    // are the same.
    if (_missile)
        _missile->Active(_from, hop.HitActor, *damage);
    else
        OnProjectileArrived(hop.HitActor, hop.Position, *damage);
}

void ChainLightning::OnProjectileArrived(Ref<ActorBase> target, glm::vec3 position, float damage) {
    Strike(target, damage, {});
    ++_landedCount;
    // The hop counts as landed at once, but the flag stays up for HitInterval, which spaces the
    // hops. Only then does the struck target become the start of the next.
    RunInUse(MissileActiveDelayCoroutine(target, InfoAs<Records::ChainLightning>().HitInterval));
}

Routine ChainLightning::MissileActiveDelayCoroutine(Ref<ActorBase> target, float delay) {
    co_yield Seconds{delay};
    _isMissileActive = false;
    _from = target;
}

void ChainLightning::ReleaseUse() {
    // With the list empty, UpdateAttack has no further hop to start.
    _damageList.clear();
    if (_missile)
        _missile->Stop();
}

}
