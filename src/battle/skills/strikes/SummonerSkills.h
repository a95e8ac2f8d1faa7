#pragma once

#include "battle/core/movers/ParabolicMissile.h"
#include "battle/core/skills/SkillImpl.h"
#include "presentation/effects/StoppableEffect.h"

#include <optional>

// The summoners' own skills that work on their own side.
namespace Skill::SummonerSkill {

// The summoner lobs a potion to the owner. Where it lands it buffs and heals, and leaves an area for some
// turns; the heals of later turns wait for the next turn's start.
class AlchemistSkill final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void TurnEnd(TeamType currentTurnTeam) override;
    void TurnStart(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, Missile_Go, Active };

    void ReleaseUse() override;
    void MakePotion();
    void OnMissileArrive();

    Engine::Ref<Battle::Actor> _thrower; // the potion hangs on it
    std::optional<Battle::Movers::ParabolicMissile> _missile;
    std::vector<Result> _hpRecoverList;
    glm::vec3 _targetPosition{0};
    Presentation::StoppableEffect _areaEffectSerial;
    State _currentState = State::Ready;
};

// Gives its buff to the owner or, cast on the summoner, to all monsters of its side.
class LightningManSkill final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void TurnEnd(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, Active, End };

    void DoAttackSkillAction() override;
    Engine::Routine AddBuffCoroutine();

    State _currentState = State::Ready;
};

}
