#pragma once

#include "battle/core/skills/SkillImpl.h"
#include "presentation/effects/StoppableEffect.h"

namespace Projectile {
class Explosion;
class TargetProjectile;
}

// The skills that stay for some turns and strike only between two of them, when the server asks for it. No
// shot waits for them.
namespace Skill {

// A stance: the summoner answers the hits that its side has taken with a projectile each.
class CounterAction final : public SkillImpl {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    Engine::Routine DoIntervalAction() override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override;
    Engine::Routine DelayedLunch(std::vector<Result> hits);
    void OnMissileArrived(Engine::Ref<Battle::ActorBase> target, glm::vec3 position, float damage);
    void CountHit();

    std::vector<Engine::Ref<::Projectile::TargetProjectile>> _missiles;
    size_t _hitsToCome = 0; // of the volley
};

// A bomb on the owner, which is armed after some turns of its side.
class CountDownBomb final : public SkillImpl {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    Engine::Routine DoIntervalAction() override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, Active, End }; // counting, armed, exploded

    void ReleaseUse() override;
    void Explode(Battle::Actor& owner);
    void OnEffectAttached();

    Engine::Ref<::Projectile::Explosion> _projectile;
    State _currentState = State::Ready;
    Presentation::StoppableEffect _countDownEffectSerial;
};

}
