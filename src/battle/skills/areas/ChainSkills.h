#pragma once

#include "battle/skills/bases/FirstHitSkill.h"
#include "battle/skills/bases/OneTurn.h"

namespace Projectile {
class TargetProjectile;
}

// The server says who is hit and how hard; a projectile's arrival says when.
namespace Skill {

// A volley from the summoner, one projectile for each hit. Hits beyond the record's projectiles land at once.
class ChainFireBall final : public OneTurn<SkillImpl> {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    enum class State { Ready, Active };

    void DoAttackSkillAction() override {} // the volley plays the summoner's part, throw by throw
    void ReleaseUse() override;
    Engine::Routine Lunch();
    Engine::Routine WindUpThrow(size_t launch);
    void Throw(::Projectile::TargetProjectile& projectile, size_t stepIndex);
    void StrikeWithoutFlight(size_t firstStepIndex);
    void OnMissileArrived(Engine::Ref<Battle::ActorBase> target, glm::vec3 position, float damage);
    void CountArrivals(size_t count);

    std::vector<Engine::Ref<::Projectile::TargetProjectile>> _projectiles;
    std::vector<Result> _markingInfos; // not yet shown
    size_t _missileCount = 0;
    size_t _arrivedCount = 0;
    State _currentState = State::Ready;
};

// One projectile that hops from the summoner to the first victim, and from each victim to the next.
class ChainLightning final : public OneTurn<FirstHitSkill> {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    void Attack() override;
    void UpdateAttack(int frameCount) override;
    void ReleaseUse() override;
    Engine::Routine DoAction();
    void OnProjectileArrived(Engine::Ref<Battle::ActorBase> target, glm::vec3 position, float damage);
    Engine::Routine MissileActiveDelayCoroutine(Engine::Ref<Battle::ActorBase> target, float delay);

    Engine::Ref<::Projectile::TargetProjectile> _missile;
    Engine::Ref<Battle::ActorBase> _from;
    std::vector<Result> _damageList;
    size_t _landedCount = 0;       // of them
    bool _isMissileActive = false; // in flight, or resting on its last victim
};

}
