#pragma once

#include "battle/core/skills/SkillImpl.h"
#include "engine/math/Curve.h"

namespace Skill {

// The owner grows by the step that the server names, for some turns of either side. Meanwhile it may move in
// another way, and deals the server's extra hits to those whom it strikes.
class ChangeSize final : public SkillImpl {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void Hit(Engine::Ref<Battle::ActorBase> defender) override;
    void CleanUp(TeamType currentTurnTeam) override;

private:
    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    void ChangeMove(Battle::Actor& owner) const;
    void Grow(Battle::Actor& owner, int stackCount);
    void Shrink(Battle::Actor& owner);

    Engine::Curve _animationCurve;
    int _processTurn = 0;
    int _sizeProcedureSerial = 0;
    bool _hasGrown = false;
};

}
