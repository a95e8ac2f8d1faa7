#pragma once

#include "battle/skills/bases/FirstHitSkill.h"
#include "presentation/effects/StoppableEffect.h"

// The kinds that stay on the field for some turns of their side.
namespace Skill {

// An area that hurts between the turns. It lies where the server's Attack step says; cast at once, where its
// owner stood.
class PoisonArea final : public FirstHitSkill {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void Arrived() override;
    Engine::Routine DoIntervalAction() override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void Attack() override;
    void ReleaseUse() override;
    Engine::Routine DelayedActive(float delay);

    glm::vec3 _targetPosition{0};
    Presentation::StoppableEffect _effectSerial;
    bool _isPlaced = false;
};

// Its first results fix a target; those of later shots strike. It ends early when the target falls.
class LightningRod final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, SetTarget, Active };

    void ReleaseUse() override;
    void Plant();

    Engine::Ref<Battle::ActorBase> _target;
    Presentation::StoppableEffect _targetEffectSerial;
    State _currentState = State::Ready;
};

}
