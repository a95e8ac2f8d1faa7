/*
 * Fires the summoner's beams and deals the scripted hits by frame, apart from what the beams
 * touch. LockOnLaser fills in the steps of FirstHitSkill: mark, attack, then update until the
 * laser's OnDone clears IsDoing. MultiLockOnLaser runs its own stages in UpdateAction, from
 * markings through the summoner's action to the beams, and is done when no beam is active. Both
 * take their targets from the script in SetSkillResult or later, so the results must be there
 * before the attack.
 */
#include "battle/skills/strikes/LockOnLasers.h"

#include "battle/core/actors/Actor.h"
#include "battle/skills/projectiles/Laser.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
namespace Records = Common::StaticData::Skill;

// LockOnLaser

constexpr HitRule BeamHit{.By = Striker::Summoner, .SparesTheDead = true};

void LockOnLaser::SetInfo(int id, int level, int serial) {
    FirstHitSkill::SetInfo(id, level, serial);
    _projectile = SceneObject::Create("LockOnLaser", &Owner())->Add<::Projectile::Laser>();
    _projectile->OnDone.Add({this, &LockOnLaser::OnProjectileDone});
}

void LockOnLaser::ActiveSkill(Ref<Actor> owner) {
    FirstHitSkill::ActiveSkill(owner);
    _projectile->Init(Summoner(), InfoAs<Records::LockOnLaser>().EffectPath.GetValue());
}

void LockOnLaser::SetSkillResult(const std::vector<Result>& infos) {
    FirstHitSkill::SetSkillResult(infos);
    _beamTarget = _script.ActorOf(ResultType::Attack);
}

void LockOnLaser::Mark() {
    _markingEffectSerial.Attach(*_target, InfoAs<Records::LockOnLaser>().MarkingEffectPath);
    FirstHitSkill::Mark();
}

void LockOnLaser::Attack() {
    _markingEffectSerial.Stop();
    if (_beamTarget) {
        // IsDoing stays set here; OnProjectileDone clears it when the beam ends.
        DoAttackSkillAction();
    } else { // no beam, so no end of one to wait for
        ApplyRemainingHits(BeamHit);
        IsDoing = false;
    }
}

void LockOnLaser::UpdateAttack(int frameCount) {
    // Aimed anew on each update, as the target may move. The hits below are applied even without a
    // beam target.
    if (_beamTarget)
        _projectile->RotateToTarget(_beamTarget->Position());
    ApplyDueHits(frameCount, BeamHit);
}

void LockOnLaser::DoAttackSkillAction() {
    RunInUse(DoAttackSkillActionCoroutine());
}

Routine LockOnLaser::DoAttackSkillActionCoroutine() {
    // The summoner turns before the wind-up, and the beam starts after it. The hits do not wait
    // for this routine, since UpdateAttack deals them by frame.
    TurnSummonerToward(_beamTarget);
    co_yield WindUp();
    PostAttack(_beamTarget);
    const auto& record = InfoAs<Records::LockOnLaser>();
    _projectile->Active(record.AliveTime, record.Length, record.Radius);
}

void LockOnLaser::ReleaseUse() {
    _beamTarget = nullptr;
    _projectile->Stop();
    _markingEffectSerial.Stop();
}

// MultiLockOnLaser

void MultiLockOnLaser::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _currentState = State::Ready;
    // The beams are built on the summoner's object, so they can be kept as long as the summoner is
    // the same. With another they are rebuilt, and without one the list stays empty.
    if (_launcher && _launcher == Summoner())
        return;
    _launcher = Summoner();
    _lasers.clear();
    if (_launcher)
        for (const auto& info : InfoAs<Records::MultiLockOnLaser>().LaserInfos)
            _lasers.emplace_back(_launcher, &_launcher->Owner(), info, 0);
}

void MultiLockOnLaser::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    _markingInfos = _script.All(ResultType::Marking);
}

void MultiLockOnLaser::UpdateAction(int frameCount) {
    constexpr HitRule Rule{.By = Striker::Summoner};
    if (!IsDoing)
        return;
    // The stages are separate checks, not alternatives, so one call can pass through several. If
    // Attack and LockOnTarget are both due at frame 20, the action and the beams start in the same
    // call.
    if (_currentState == State::Ready) {
        PostDueMarkings(_markingInfos, frameCount);
        if (frameCount < _script.FrameOf(ResultType::Attack))
            return;
        _currentState = State::LockOn;
        DoAttackSkillAction();
    }
    if (_currentState == State::LockOn) {
        if (frameCount < _script.FrameOf(ResultType::LockOnTarget))
            return;
        _currentState = State::Active;
        StartBeams();
    }
    for (Beam& beam : _lasers)
        beam.Update(Time::FixedStep());
    // Tested after the beams have moved, so the update that ends the last one also deals the
    // remaining hits, by passing BetweenTurns for the frame. With no beams at all this happens on
    // the first pass.
    IsDoing = std::ranges::any_of(_lasers, &Beam::IsActive);
    ApplyDueHits(IsDoing ? frameCount : SkillScript::BetweenTurns, Rule);
}

void MultiLockOnLaser::StartBeams() {
    for (int index = 0; Beam & beam : _lasers) {
        // The index moves on even when a beam finds no target, so beam 2 asks for step 2 whatever
        // beam 1 got. A beam without a target stays idle.
        const Result* lockOn = _script.Find(ResultType::LockOnTarget, index++);
        if (lockOn == nullptr || !lockOn->HitActor)
            continue;
        beam.Follow(Up, false);
        beam.SetTarget(&lockOn->HitActor->Owner());
        PostAttack(lockOn->HitActor);
    }
}

void MultiLockOnLaser::ReleaseUse() {
    // The beams are ended but not removed, as the next use by the same summoner takes them again.
    for (Beam& beam : _lasers)
        beam.ForceEnd();
}

}
