#pragma once

#include "battle/core/movers/MoveTargetWithCurvedMissileInfo.h"
#include "battle/skills/bases/OneTurn.h"

#include <deque>

namespace Skill {

// A swarm from the summoner. Missile i takes the server's hit i along and deals it when it arrives; those
// that are left over fly off, and hits that are left over are not dealt.
class HomingMissile final : public OneTurn<SkillImpl> {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void UpdateAction(int frameCount) override;

private:
    using Missile = Battle::Movers::MoveTargetWithCurvedMissileInfo;

    void ReleaseUse() override;
    void Launch();
    void OnArrived(Engine::Ref<Engine::SceneObject> target, float damage);

    std::deque<Missile> _missiles;
    bool _isLaunched = false;
};

}
