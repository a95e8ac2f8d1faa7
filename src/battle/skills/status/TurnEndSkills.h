#pragma once

#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

// The skills that do their work when turns end, and not while the monster flies.
namespace Skill {

// Stacks a buff after the summoner's attack, turn after turn, until the server ends it.
class KillStack final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    Engine::Routine DoIntervalActionAfterSummonerAtk() override;
    void TurnEnd(TeamType currentTurnTeam) override;

private:
    void Mark(Engine::Ref<Battle::ActorBase> actor, int stackCount);
    void ReleaseUse() override;

    std::vector<Engine::Ref<Battle::ActorBase>> _wearers; // of its icon
    int _stackCount = 0;
    bool _isOver = false;
};

// Marks and buffs one enemy for some turns of its side.
class Betray final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override;

    Engine::Ref<Battle::ActorBase> _target;
};

// Heals its owner once the shot is over.
class HpDrain final : public OneTurn<SkillImpl> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    Engine::Routine DoIntervalAction() override;

private:
    void ReleaseUse() override;
    Engine::Routine Drain();

    Presentation::StoppableEffect _targetEffectSerial;
};

// An area on the owner, or where that stood, which hurts for some turns.
class GravityArea final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override;

    Presentation::StoppableEffect _effectSerial;
};

}
