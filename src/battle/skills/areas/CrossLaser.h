#pragma once

#include "battle/skills/bases/FirstHitSkill.h"
#include "battle/skills/bases/OneTurn.h"

namespace Projectile {
class Laser;
}

namespace Skill {

// Beams that sit on the marked actor and point the same ways in the world for both sides. The first beam to
// go out ends the play.
class CrossLaser final : public OneTurn<FirstHitSkill> {
public:
    void SetInfo(int id, int level, int serial) override;

private:
    void SetTarget(Engine::Ref<Battle::ActorBase> target) override;
    void Attack() override;
    void UpdateAttack(int frameCount) override;
    void DoAttackSkillAction() override;
    void ReleaseUse() override;

    void InitProjectiles(Engine::Ref<Battle::ActorBase> target);
    Engine::Routine DoAction();
    Engine::Routine CastBeams();
    Engine::Routine DoLaserCoroutine(size_t index);
    void OnProjectileDone();

    std::vector<Engine::Ref<::Projectile::Laser>> _projectiles; // in the order of the record's lasers
};

}
