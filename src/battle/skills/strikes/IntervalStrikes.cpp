/*
 * Two skills that strike between turns. SetSkillResult clears IsDoing at once, so the results wait
 * in the script until DoIntervalAction deals them. CounterAction sends one missile per hit from a
 * pool built in SetInfo, strikes as each arrives, and keeps its interval open until _hitsToCome is
 * down to zero. CountDownBomb is armed by CleanUp, explodes in the next DoIntervalAction and ends
 * the skill in a later CleanUp.
 */
#include "battle/skills/strikes/IntervalStrikes.h"

#include "battle/core/actors/Actor.h"
#include "battle/skills/projectiles/Explosion.h"
#include "battle/skills/projectiles/HomingMissile.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
namespace Records = Common::StaticData::Skill;

// CounterAction

constexpr int CounterProjectiles = 5;
// Shared by the missile hits and by those dealt without a missile, so that both count as the
// summoner's counter.
constexpr HitRule CounterHit{.By = Striker::Summoner, .IsCounter = true};

void CounterAction::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    // The pool is reused by each volley. If a missile cannot be created, the pool stays shorter;
    // DelayedLunch compares with its real size, not with CounterProjectiles.
    for (int i = 0; i < CounterProjectiles; ++i) {
        const auto missile = ::Projectile::TargetProjectile::Create(
            fmt::format("Projectile_{}", i), Owner(), InfoAs<Records::CounterAction>().ActiveMoveObject);
        if (!missile)
            return;
        missile->OnArrived.Add({this, &CounterAction::OnMissileArrived});
        _missiles.push_back(missile);
    }
}

void CounterAction::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    _remainTurn = InfoAs<Records::CounterAction>().AliveTurn;
    Debug::LogFormat("CounterAction ActiveSkill : Owner Serial : {}", OwnerSerial());
}

void CounterAction::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

Routine CounterAction::DoIntervalAction() {
    if (_script.IsEmpty())
        co_return;
    // Read before TakeAll hands the steps over. Each step counts, also one without a number, which
    // DelayedLunch ticks off itself.
    _hitsToCome = _script.Steps().size();
    DoAttackSkillAction();
    RunInUse(DelayedLunch(_script.TakeAll()));
    // Zero is reached by arrivals, by steps without a number, by the direct strikes in
    // DelayedLunch, or by ReleaseUse.
    while (_hitsToCome > 0)
        co_yield NextFrame{};
}

Routine CounterAction::DelayedLunch(std::vector<Result> hits) {
    const auto& record = InfoAs<Records::CounterAction>();
    co_yield Seconds{record.ShotAction().SkillAtk_StartTime};
    // Six hits for a full pool of five are all struck at once, with no missile. The count must be
    // zeroed here, since no arrival will do it.
    if (hits.size() > _missiles.size()) {
        Debug::LogFormat("Counter Action. Too Many DamageInfo Count : {}", hits.size());
        for (const Result& hit : hits)
            Strike(hit, CounterHit);
        _hitsToCome = 0;
        co_return;
    }
    // Hit i uses missile i, which the check above keeps in range. If the second of three hits has
    // no number, missiles 0 and 2 fly and CountHit ticks off the second; the pause between shots
    // is kept for it too.
    for (size_t i = 0; i < hits.size(); ++i) {
        if (const std::optional<float> damage = hits[i].Number())
            _missiles[i]->Active(Summoner(), hits[i].HitActor, *damage,
                                 ::Projectile::HomingMissile::DeployDir(*record.ActiveMoveObject, i));
        else
            CountHit();
        co_yield Seconds{record.ActiveMoveObject->Interval};
    }
}

void CounterAction::OnMissileArrived(Ref<ActorBase> target, glm::vec3 position, float damage) {
    Debug::Log("CounterAction OnMissileArrived");
    CountHit();
    Strike(target, damage, CounterHit);
}

void CounterAction::CountHit() {
    // The count may already be zero when a missile arrives, after ReleaseUse for one. It is
    // unsigned, so one more decrement would wrap around and leave a huge number of hits to wait
    // for.
    if (_hitsToCome > 0 && --_hitsToCome == 0)
        Debug::Log("CounterAction OnMissileArrived AllDone");
}

void CounterAction::CleanUp(TeamType currentTurnTeam) {
    Debug::LogFormat("CounterAction CleanUp : Owner Serial : {}", OwnerSerial());
    SkillImpl::CleanUp(currentTurnTeam);
    // Steps that no volley has taken must not go out with a later one.
    _script.Clear();
    if (_remainTurn >= 1)
        return;
    SkillEnd();
    Debug::Log("CounterAction SkillEnd");
}

void CounterAction::ReleaseUse() {
    // Stopped missiles are not waited for: zero lets DoIntervalAction finish.
    _hitsToCome = 0;
    for (const auto& missile : _missiles)
        missile->Stop();
}

// CountDownBomb

void CountDownBomb::SetInfo(int id, int level, int serial) {
    SkillImpl::SetInfo(id, level, serial);
    _projectile = SceneObject::Create("BoomShot", &Owner())->Add<::Projectile::Explosion>();
    // Added once, together with the projectile; in ActiveSkill each use would add another handler.
    _projectile->OnEffectAttached.Add({this, &CountDownBomb::OnEffectAttached});
}

void CountDownBomb::ActiveSkill(Ref<Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    const auto& record = InfoAs<Records::CountDownBomb>();
    _projectile->Init(record.ExplosionEffectPath.GetValue());
    // An earlier use may have left End, on which CleanUp would end the skill straight away.
    _currentState = State::Ready;
    _remainTurn = record.DelayTurn;
    DoAttackSkillAction();
    _countDownEffectSerial.Attach(*owner, record.CountDownEffectPath);
    PostMarking(owner);
}

void CountDownBomb::SetSkillResult(const std::vector<Result>& infos) {
    SkillImpl::SetSkillResult(infos);
    IsDoing = false;
}

void CountDownBomb::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    // Arms once the turns are used up, and then at a clean-up for the bomb's own team. With
    // _remainTurn at 0 and the other team's turn, it stays Ready.
    if (_currentState == State::Ready && _remainTurn < 1 && currentTurnTeam == GetTeam())
        _currentState = State::Active;
    else if (_currentState == State::End)
        SkillEnd();
}

Routine CountDownBomb::DoIntervalAction() {
    constexpr float BlastSeconds = 1;
    if (_currentState != State::Active)
        co_return;
    // Set before the owner is checked, so that a bomb whose owner has died does nothing but still
    // ends at the next CleanUp.
    _currentState = State::End;
    _countDownEffectSerial.Stop();
    if (!IsAlive(OwnerActor()))
        co_return;
    Explode(*OwnerActor());
    co_yield Seconds{BlastSeconds};
}

void CountDownBomb::Explode(Actor& owner) {
    PostAttack(&owner);
    _projectile->Active(&owner, true, 0, 0, InfoAs<Records::CountDownBomb>().Radius, owner.Position());
    // The hits do not shake the camera one by one; a single shake below stands for the whole
    // blast.
    for (const Result& step : _script.All(ResultType::Damage))
        Strike(step, {.Shakes = false});
    if (_script.IsEmpty())
        DoNoHitCameraShake();
    else
        DoHitCameraShake();
}

void CountDownBomb::OnEffectAttached() {
    if (const Ref<Actor> owner = OwnerActor())
        owner->Freeze(InfoAs<Records::CountDownBomb>().ExplosionFreezeInfo, owner);
}

void CountDownBomb::ReleaseUse() {
    _countDownEffectSerial.Stop();
}

}
