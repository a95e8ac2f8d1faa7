#pragma once

#include "battle/skills/bases/OneTurn.h"

// The skills that make monsters vanish and put them somewhere else.
namespace Skill {

// The picked monster and the one that the server names trade places.
class SwitchPosition final : public OneTurn<SkillImpl> {
public:
    Common::Types::ToggleSkillResult CanActive(Engine::Ref<Battle::Actor> owner,
                                               Engine::Ref<Battle::Actor> enemyTarget) override;
    std::vector<Engine::Ref<Battle::Actor>> GetPickableActors(Battle::ActorContainer& actorContainer,
                                                              TeamType ownerTeam) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;

private:
    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    Engine::Routine Switch();
    std::vector<Engine::Ref<Battle::Actor>> Both() const; // those that are still there

    Engine::Ref<Battle::Actor> _targetActor;
    glm::vec3 _targetPosition{0};
    bool _isSwitching = false;
    bool _areHidden = false;
};

// The flung monster goes back to where it set out, and is healed.
class RestorePosition final : public OneTurn<SkillImpl> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    void DoAttackSkillAction() override;
    void ReleaseUse() override { ShowOwner(); }
    Engine::Routine Restore();
    void ShowOwner();

    glm::vec3 _targetPosition{0};
    bool _hasStarted = false;
    bool _isHidden = false;
};

}
