#pragma once

#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>

namespace Common::StaticData::Skill::SubInfo {
struct Shield;
}

// The skills that protect an actor. A shield stays until the server changes it.
namespace Skill {

namespace SubProcessor {

// What the skills that give shields have in common.
class Shield {
public:
    Shield() = default;
    explicit Shield(std::shared_ptr<const Common::StaticData::Skill::SubInfo::Shield> shieldInfo)
        : _shieldInfo(std::move(shieldInfo)) {}

    // A step holds the whole shield, not what is added. The dead get none.
    static void SetSkillResult(const std::vector<Controllers::SkillResultInfo>& infos);
    void ShowEffect(const Battle::Actor& owner) const;

private:
    std::shared_ptr<const Common::StaticData::Skill::SubInfo::Shield> _shieldInfo; // may be none
};

}

// A shield for the owner or, from a summoner, for its whole side.
class Shield final : public OneTurn<SkillImpl> {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;

private:
    void ReleaseUse() override;
    Engine::Routine AttachTeamEffects();

    SubProcessor::Shield _subShieldProcessor;
    std::map<int, Presentation::StoppableEffect> _activeMonsterEffectSerials; // by the monster's serial
};

// Holds a target in its place for some turns of either side, and gives shields.
class LockPosition final : public SkillImpl {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void TurnEnd(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override;

    SubProcessor::Shield _subShieldProcessor;
    Engine::Ref<Battle::Actor> _target;
    Presentation::StoppableEffect _targetEffectSerial;
    int _processTurn = 0;
};

// Shields its owner. Each time that loses hit points, it deals the next of the strikes that the server sent.
class MonsterCounterAction final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void Arrived() override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void ReleaseUse() override;
    void OnHpChanged(Engine::Ref<Battle::ActorBase> changed, int previousHp, int delta,
                     Common::Types::ChangeHpReason reason);
};

}
