#pragma once

#include "battle/skills/bases/FirstHitSkill.h"
#include "presentation/effects/StoppableEffect.h"

namespace Skill {

// Strikes where the flung monster first hit a monster or summoner, or else where it stops, and seals the
// combo of every victim. The area may stay on the field for some turns.
class SealComboAction final : public FirstHitSkill {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void Hit(Engine::Ref<Battle::ActorBase> defender) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void Mark() override;
    void Attack() override { DoAttackSkillAction(); }
    void UpdateAttack(int frameCount) override;
    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    Engine::Routine DelayedAttachEffect(glm::vec3 position);
    void ProcessDamage(int frameCount);

    Presentation::StoppableEffect _markingEffectSerial;
    Presentation::StoppableEffect _effectSerial;
};

}
