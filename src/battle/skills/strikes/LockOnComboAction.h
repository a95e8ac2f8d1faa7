#pragma once

#include "battle/core/movers/TargetLineRenderer.h"
#include "battle/core/skills/SkillImpl.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>

namespace Skill {

// Turns the combos of the own side on one enemy, for some turns or until that falls. Each monster whose combo
// is of a kind that the record lists gets a buff, and a line to the enemy unless it is about to be flung.
class LockOnComboAction final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, LockOn, End };

    void ReleaseUse() override;
    void FrameStep() override;
    void LockOn();
    bool IsAffected(const Battle::Actor& monster) const;
    Engine::Routine ShowSkillMarking(float delay);
    void OnCurrentTurnActorChange(Engine::Ref<Battle::Actor> previous, Engine::Ref<Battle::Actor> current);
    Battle::Movers::TargetLineRenderer& LineOf(const Battle::Actor& monster);
    void HideLines();

    Engine::Ref<Battle::ActorBase> _target;
    Engine::Ref<Battle::ActorContainer> _container;
    std::vector<Engine::Ref<Battle::Actor>> _actors;
    std::map<int, Battle::Movers::TargetLineRenderer> _targetLineRenderers; // by the monster's serial
    Presentation::StoppableEffect _targetEffectSerial;
    State _currentState = State::Ready;
};

}
