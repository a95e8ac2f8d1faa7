/*
 * Plays two skills that spread splash effects at frames set by the server. BulletRush moves a
 * scene object along the scripted positions, and its collision and burst switch the effects on
 * that one bullet and its target. SplashOnHitTarget splits the script into markings, splash starts
 * and damage, and works through each list on its own. Either play ends only when the script's last
 * frame has come and no splash is active.
 */
#include "battle/skills/areas/SplashSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Battle::UtilityTool::ForwardOf;
namespace Effects = Battle::ActorEffects;
namespace Records = Common::StaticData::Skill;

// BulletRush

void BulletRush::SetInfo(int id, int level, int serial) {
    FirstHitSkill::SetInfo(id, level, serial);
    _bulletObject = SceneObject::Create("Bullet", &Owner());
    // The splash exists only if the record has both infos. DoAction relies on this when it reads
    // SplashInfo after testing only _splash.
    if (const auto& rush = InfoAs<Records::BulletRush>().RushInfo; rush && rush->SplashInfo)
        _splash.emplace(nullptr, _bulletObject, rush->SplashInfo, 0);
}

void BulletRush::SetSkillResult(const std::vector<Result>& infos) {
    FirstHitSkill::SetSkillResult(infos);
    // These describe progress through the previous script, so they start over with each new one.
    _bulletPositionIndex = 0;
    _hasCollided = false;
    _hasBurst = false;
    if (const Ref<Actor> summoner = Summoner())
        _bulletObject->Transform.SetWorldPosition(summoner->Position());
}

void BulletRush::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    UpdateMove(frameCount);
    // The bullet is placed before the base update, so that the effects and the splash tied to it
    // work from this frame's position.
    UpdateBulletPosition(frameCount);
    FirstHitSkill::UpdateAction(frameCount);
}

void BulletRush::UpdateBulletPosition(int frameCount) {
    // Resumes at the step used last and stops at the first position still to come, so the latest
    // due one wins. With positions at frames 10, 20 and 30, frame 25 ends at that of 20. The early
    // return relies on the steps being in frame order.
    for (size_t i = _bulletPositionIndex; i < _script.Steps().size(); ++i) {
        const Result& step = _script.Steps()[i];
        if (step.Type() != ResultType::DummyPosition)
            continue;
        if (step.FrameCount > frameCount)
            return;
        _bulletPositionIndex = i;
        _bulletObject->Transform.SetWorldPosition(step.Position);
    }
}

void BulletRush::Attack() {
    _bulletEffectSerial.Attach(_bulletObject, InfoAs<Records::BulletRush>().BulletEffectPath.GetValue(),
                               nullptr);
    RunInUse(DoAction());
}

Routine BulletRush::DoAction() {
    // Started but not awaited, so the wind-up runs alongside the delays below. A delay of 0.5 and
    // a splash time of 1 post the attack after 1.5 seconds.
    RunInUse(WindUp());
    co_yield Seconds{Info()->ShotAction().SkillAtk_Animation_DelayTime};
    if (_splash)
        co_yield Seconds{InfoAs<Records::BulletRush>().RushInfo->SplashInfo->TotalProcessTime};
    PostAttack(_script.ActorOf(ResultType::Attack));
}

void BulletRush::UpdateAttack(int frameCount) {
    if (!_hasCollided && HasReached(ResultType::OnRushTargetCollided, frameCount))
        Collide();
    // Hits shake the camera only once the splash has started: with that step at frame 40, those
    // applied at 39 do not and those at 40 do.
    const HitRule rule{.By = Striker::Summoner,
                       .Shakes = frameCount >= _script.FrameOf(ResultType::OnRushSplashStart)};
    ApplyDueHits(frameCount, rule);
    if (!_hasBurst && HasReached(ResultType::OnRushSplashStart, frameCount))
        Burst();
    if (_splash)
        _splash->Update(Time::FixedStep());
    // The script may end before the splash or after it, and the play waits for the later of the
    // two.
    if (frameCount < _script.LastFrame() || (_splash && _splash->IsActive()))
        return;
    ApplyRemainingHits(rule);
    _bulletEffectSerial.Stop();
    IsDoing = false;
}

bool BulletRush::HasReached(ResultType type, int frameCount) const {
    const Result* step = _script.Find(type);
    return step != nullptr && frameCount >= step->FrameCount;
}

void BulletRush::Collide() {
    _hasCollided = true;
    const auto& record = InfoAs<Records::BulletRush>();
    // The driven actor is named by the Position step, not by the collision step that triggers this
    // call.
    const Ref<ActorBase> rushTarget = _script.ActorOf(ResultType::Position);
    if (record.RemoveBulletEffectAfterCollision)
        _bulletEffectSerial.Stop();
    if (rushTarget)
        Effects::Attach(*rushTarget, record.FirstCollisionEffectPath);
    // A record without rush data still shows the collision effect above, but has no shake and no
    // trail.
    if (record.RushInfo == nullptr)
        return;
    Effects::ShakeCamera(record.RushInfo->FirstHitCameraShakeId);
    if (rushTarget)
        _trailEffectserial.Attach(*rushTarget, record.RushInfo->RushTrailEffectPath);
}

void BulletRush::Burst() {
    _hasBurst = true;
    _trailEffectserial.Stop();
    if (_splash)
        _splash->Follow(ForwardOf(GetTeam()), false);
}

void BulletRush::ReleaseUse() {
    _bulletEffectSerial.Stop();
    _trailEffectserial.Stop();
    if (_splash)
        _splash->ForceEnd();
}

// SplashOnHitTarget

void SplashOnHitTarget::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    // Three separate lists let each kind of step advance at its own pace, so a damage step that
    // waits does not delay a marking or a splash.
    _markingInfos = _script.All(ResultType::Marking);
    _activeInfos = _script.All(ResultType::Active);
    _damageInfos = _script.All(ResultType::Damage);
    _currentDamageIndex = 0;
    _skillAnimationPlayed = false;
}

void SplashOnHitTarget::UpdateAction(int frameCount) {
    if (!IsDoing)
        return;
    ApplyHitsOf(frameCount);
    PostDueMarkings(_markingInfos, frameCount);
    // Started entries are removed, so each begins its splashes once, and several due on one frame
    // all start in it.
    while (!_activeInfos.empty() && _activeInfos.front().FrameCount <= frameCount) {
        StartSplashes(_activeInfos.front().HitActor);
        _activeInfos.erase(_activeInfos.begin());
    }
    for (Splash& splash : _followers)
        splash.Update(Time::FixedStep());
    // An empty list counts as none active, so a use that starts no splash still ends at the last
    // frame.
    if (std::ranges::none_of(_followers, &Splash::IsActive) && frameCount >= _script.LastFrame())
        IsDoing = false;
}

void SplashOnHitTarget::ApplyHitsOf(int frameCount) {
    while (_currentDamageIndex < _damageInfos.size() &&
           _damageInfos[_currentDamageIndex].FrameCount == frameCount)
        Strike(_damageInfos[_currentDamageIndex++], {.By = Striker::Summoner, .ShowsEffect = false});
}

void SplashOnHitTarget::StartSplashes(Ref<ActorBase> victim) {
    // The exchange sets the flag and returns its old value, so only the first call starts the
    // wind-up, however many victims follow. It does so even when the step names no actor.
    if (!std::exchange(_skillAnimationPlayed, true))
        RunInUse(WindUp());
    if (!victim)
        return;
    PostAttack(victim);
    const Ref<SceneObject> holder = _holders.emplace_back(SceneObject::Create("Splashes", &victim->Owner()));
    // A deque does not move its elements when it grows at the end, so the splashes already running
    // stay where they are.
    for (const auto& info : InfoAs<Records::SplashOnHitTarget>().SplashInfos)
        _followers.emplace_back(OwnerActor(), holder, info, 0).Follow(ForwardOf(GetTeam()), false);
}

void SplashOnHitTarget::ReleaseUse() {
    // The splashes end and are dropped before the holders they were given are destroyed.
    for (Splash& splash : _followers)
        splash.ForceEnd();
    _followers.clear();
    for (const Ref<SceneObject>& holder : std::exchange(_holders, {}))
        SceneObject::Destroy(holder);
}

}
