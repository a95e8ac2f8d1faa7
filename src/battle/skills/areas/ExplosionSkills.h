#pragma once

#include "battle/skills/bases/FirstHitSkill.h"
#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

namespace Projectile {
class Explosion;
class TargetProjectile;
}

namespace Skill {

// Sets off an explosion once the summoner has cast, and plays until that is over. The hits come at the
// server's frames, whatever the explosion shows; those that it has not seen come with its end.
class ExplosionSkill : public OneTurn<FirstHitSkill> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;

protected:
    virtual const Common::StaticData::VAHeader& MarkingEffect() const = 0;
    virtual HitRule Rule() const = 0;

    void CreateExplosion(std::string name, const Common::StaticData::VAHeader& effect);
    void Explode(Engine::Ref<Battle::ActorBase> followed, float duration, float radius, glm::vec3 position);
    void Attack() override;
    void ReleaseUse() override;

    Engine::Ref<::Projectile::Explosion> _projectile;

private:
    void Mark() override;
    void UpdateAttack(int frameCount) override;
    void OnDoneExplosion();

    Presentation::StoppableEffect _markingEffectSerial;
    bool _hasUntimedExplosion = false; // which never reports its end
};

// A blast on the marked actor, or on the own summoner, that freezes it for a moment.
class BoomShot final : public ExplosionSkill {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;

private:
    const Common::StaticData::VAHeader& MarkingEffect() const override;
    HitRule Rule() const override { return {.Shakes = false}; }
    void DoAttackSkillAction() override;
    Engine::Routine Blast();
    void OnEffectAttached();
};

// A whirl where the marked actor stands. With a carrier in the record, the summoner throws it to the owner.
class Tornado final : public ExplosionSkill {
public:
    void SetInfo(int id, int level, int serial) override;

private:
    const Common::StaticData::VAHeader& MarkingEffect() const override;
    HitRule Rule() const override { return {}; }
    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    Engine::Routine Whirl();
    void OnMoverArrive(Engine::Ref<Battle::ActorBase> target, glm::vec3 position, float damage);

    Engine::Ref<::Projectile::TargetProjectile> _activeMoveObject;
};

}
