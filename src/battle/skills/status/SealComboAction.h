#pragma once

#include "battle/core/skills/SkillImpl.h"

namespace Skill {

// Strikes where the flung monster first hit a monster or summoner, or else where it stops, and seals the
// combo of every victim. The area may stay on the field for some turns.
class SealComboAction final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void UpdateAction(int frameCount) override;
    void Hit(Engine::Ref<Battle::ActorBase> defender) override;
    void Arrived() override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, Hit, Active };

    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    Engine::Routine DelayedAttachEffect(glm::vec3 position);
    void ProcessDamage(int frameCount);

    Engine::Ref<Battle::Actor> _target;
    State _currentState = State::Ready;
    int _markingEffectSerial = 0;
    int _effectSerial = 0;
};

}
