#pragma once

#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>

// The skills whose whole effect is one change of status. The numbers are the server's.
namespace Skill {

// A buff on the owner, on its summoner or on all monsters of its side.
class StatusDelta final : public OneTurn<SkillImpl> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void UpdateAction(int frameCount) override;

private:
    enum class State { Ready, Active };

    void DoAttackSkillAction() override;
    void ActivateAtOnce();
    Engine::Routine ActivateAfterPaying();
    Engine::Routine AddBuffLater();

    State _currentState = State::Ready;
};

// Hit points for the owner. The use lasts as long as that lives.
class TrollPotion final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void CleanUp(TeamType currentTurnTeam) override;
};

// One more turn, which is the server's to give.
class NextTurn final : public OneTurn<SkillImpl> {
public:
    void SetSkillResult(const std::vector<Result>& infos) override;
};

// Heals and buffs those whom the server names.
class PickMonsterHeal final : public OneTurn<SkillImpl> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
};

// Guide lines show more rebounds for this turn. The use stays with its holder until it is ended from outside.
class MiracleVision final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override { RestoreGuideLines(); }
    void RestoreGuideLines();

    std::vector<Engine::Ref<Battle::Actor>> _actors; // whose lines are longer
};

// A buff that some monsters cannot take.
class DelayedComboAction final : public OneTurn<SkillImpl> {
public:
    Common::Types::ToggleSkillResult CanActive(Engine::Ref<Battle::Actor> owner,
                                               Engine::Ref<Battle::Actor> enemyTarget) override;
    std::vector<Engine::Ref<Battle::Actor>> GetPickableActors(Battle::ActorContainer& actorContainer,
                                                              TeamType ownerTeam) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;

private:
    bool IsExcepted(Engine::Ref<Battle::Actor> actor) const;
};

// Marks the backs of the enemy monsters from the moment it is chosen until its shot is over.
class ExposeWeakpoint final : public OneTurn<SkillImpl> {
public:
    void ReadyToActive(Engine::Ref<Battle::Actor> target) override;
    void CancelToActive() override;
    void SetSkillResult(const std::vector<Result>& infos) override;

private:
    void ReleaseUse() override { CancelToActive(); }
    Engine::Ref<Engine::SceneObject> BackOf(const Battle::Actor& monster);

    std::vector<Presentation::StoppableEffect> _backAttackSerials;
    std::map<int, Engine::Ref<Engine::SceneObject>> _backAttackParents; // by the monster's serial
};

}
