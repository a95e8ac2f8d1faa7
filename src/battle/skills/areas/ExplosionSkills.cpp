/*
 * Plays one explosion effect per use and applies the server's hits beside it. A strike marks the
 * target, Attack swaps the marking effect for the cast, and the derived routine calls Explode
 * after its wind-up. The play then ends through OnDoneExplosion, raised by the explosion itself
 * or, for one without a duration, called from UpdateAttack. BoomShot explodes on its target, while
 * Tornado may first send a carrier and explode where that arrives.
 */
#include "battle/skills/areas/ExplosionSkills.h"

#include "battle/core/actors/Actor.h"
#include "battle/skills/projectiles/Explosion.h"
#include "battle/skills/projectiles/TargetProjectile.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Common::StaticData::VAHeader;
namespace Records = Common::StaticData::Skill;

// ExplosionSkill

void ExplosionSkill::CreateExplosion(std::string name, const VAHeader& effect) {
    _projectile = SceneObject::Create(std::move(name), &Owner())->Add<::Projectile::Explosion>();
    _projectile->Init(effect.GetValue());
    _projectile->OnDone.Add({this, &ExplosionSkill::OnDoneExplosion});
}

void ExplosionSkill::ActiveSkill(Ref<Actor> owner) {
    FirstHitSkill::ActiveSkill(owner);
    // Left set from an earlier use, this would let UpdateAttack end the new one at its last frame,
    // before its own explosion had begun.
    _hasUntimedExplosion = false;
}

void ExplosionSkill::Mark() {
    if (_target)
        _markingEffectSerial.Attach(*_target, MarkingEffect());
    FirstHitSkill::Mark();
}

void ExplosionSkill::Attack() {
    _markingEffectSerial.Stop();
    DoAttackSkillAction();
}

void ExplosionSkill::Explode(Ref<ActorBase> followed, float duration, float radius, glm::vec3 position) {
    _hasUntimedExplosion = duration == 0;
    // Without an actor to follow, the explosion stays at the given position.
    _projectile->Active(followed, static_cast<bool>(followed), 0, duration, radius, position);
}

void ExplosionSkill::UpdateAttack(int frameCount) {
    ApplyDueHits(frameCount, Rule());
    // The flag is set only in Explode, so a script whose last frame passes during the wind-up does
    // not end the play before the explosion has started.
    if (_hasUntimedExplosion && frameCount >= _script.LastFrame())
        OnDoneExplosion();
}

void ExplosionSkill::OnDoneExplosion() {
    ApplyRemainingHits(Rule());
    IsDoing = false;
}

void ExplosionSkill::ReleaseUse() {
    _markingEffectSerial.Stop();
    _projectile->Stop();
}

// BoomShot

void BoomShot::SetInfo(int id, int level, int serial) {
    ExplosionSkill::SetInfo(id, level, serial);
    CreateExplosion("BoomShot", InfoAs<Records::BoomShot>().ExplosionEffectPath);
    // CreateExplosion must have run by now, since it makes the projectile whose signal is used
    // here.
    _projectile->OnEffectAttached.Add({this, &BoomShot::OnEffectAttached});
}

const VAHeader& BoomShot::MarkingEffect() const {
    return InfoAs<Records::BoomShot>().MarkingEffectPath;
}

void BoomShot::ActiveSkill(Ref<Actor> owner) {
    ExplosionSkill::ActiveSkill(owner);
    IsDoing = true; // it goes off even when the server has nothing to say about it
    // The base call above clears the target, so this has to follow it. SetTarget leaves the Ready
    // state, so a later strike by the owner is ignored and Mark is not called; the attack still
    // waits for its frame.
    if (InfoAs<Records::BoomShot>().BoomPosition == Records::BoomShot::BoomPositionType::MySummoner)
        SetTarget(Summoner());
}

void BoomShot::DoAttackSkillAction() {
    RunInUse(Blast());
}

Routine BoomShot::Blast() {
    co_yield WindUp();
    PostAttack(_target);
    Explode(_target, Info()->AliveTime, InfoAs<Records::BoomShot>().Radius, TargetPosition());
    // Rule turns off the shake of the single hits, and the blast shakes the camera once here
    // instead.
    if (_script.IsEmpty())
        DoNoHitCameraShake();
    else
        DoHitCameraShake();
}

void BoomShot::OnEffectAttached() {
    if (_target)
        _target->Freeze(InfoAs<Records::BoomShot>().ExplosionFreezeInfo, _target->AsActor());
}

// Tornado

void Tornado::SetInfo(int id, int level, int serial) {
    ExplosionSkill::SetInfo(id, level, serial);
    const auto& record = InfoAs<Records::Tornado>();
    CreateExplosion("", record.EffectPath);
    _activeMoveObject =
        ::Projectile::TargetProjectile::Create("Projectile", Owner(), record.ActiveMoveObject);
    if (_activeMoveObject)
        _activeMoveObject->OnArrived.Add({this, &Tornado::OnMoverArrive});
}

const VAHeader& Tornado::MarkingEffect() const {
    return InfoAs<Records::Tornado>().MarkingEffectPath;
}

// Keeps only the Damage steps, so LastFrame also counts only those from here on. The Attack step
// can go because the state is already Active and UpdateAction no longer asks for its frame.
void Tornado::DoAttackSkillAction() {
    // Here only a hit that is not yet due holds back those behind it.
    _script.Replace(_script.All(ResultType::Damage));
    RunInUse(Whirl());
}

Routine Tornado::Whirl() {
    TurnSummonerToward(_target);
    co_yield WindUp();
    PostAttack(_target);
    const auto& record = InfoAs<Records::Tornado>();
    // With a carrier the explosion waits for OnMoverArrive and lasts AliveTime alone. Without one
    // it starts now and HitTime is added: 3 and 0.5 give 3.5 seconds.
    if (_activeMoveObject)
        _activeMoveObject->Active(Summoner(), OwnerActor());
    else
        Explode(nullptr, record.AliveTime + record.HitTime, record.Radius, TargetPosition());
}

void Tornado::OnMoverArrive(Ref<ActorBase> target, glm::vec3 position, float damage) {
    // The whirl stays where the arrival's target stands at this moment, or at the marked actor's
    // place if there is none; the null actor keeps it from following anyone.
    Explode(nullptr, Info()->AliveTime, InfoAs<Records::Tornado>().Radius,
            target ? target->Position() : TargetPosition());
}

void Tornado::ReleaseUse() {
    ExplosionSkill::ReleaseUse();
    if (_activeMoveObject)
        _activeMoveObject->Stop();
}

}
