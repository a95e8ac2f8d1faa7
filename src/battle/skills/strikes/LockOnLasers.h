#pragma once

#include "battle/core/movers/OwnerFollowerWithBaseHitInfo.h"
#include "battle/skills/bases/FirstHitSkill.h"
#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

#include <deque>

namespace Projectile {
class Laser;
}

// The skills in which the summoner fires beams. The hits come at the server's frames.
namespace Skill {

// One beam that stays on its target. Hits that are scripted for after its end are not dealt.
class LockOnLaser final : public OneTurn<FirstHitSkill> {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;

private:
    void Mark() override;
    void Attack() override;
    void UpdateAttack(int frameCount) override;
    void DoAttackSkillAction() override;
    void ReleaseUse() override;
    Engine::Routine DoAttackSkillActionCoroutine();
    void OnProjectileDone() { IsDoing = false; }

    Engine::Ref<::Projectile::Laser> _projectile;
    Engine::Ref<Battle::ActorBase> _beamTarget; // the server's choice, whoever was marked
    Presentation::StoppableEffect _markingEffectSerial;
};

// A beam for each target that the server names. When the last has ended, all hits that are left are dealt.
class MultiLockOnLaser final : public OneTurn<SkillImpl> {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    using Beam = Battle::Movers::OwnerFollowerWithBaseHitInfo;
    enum class State { Ready, LockOn, Active };

    void ReleaseUse() override;
    void StartBeams();

    Engine::Ref<Battle::Actor> _launcher; // the beams hang on it
    std::deque<Beam> _lasers;
    std::vector<Result> _markingInfos; // not shown yet
    State _currentState = State::Ready;
};

}
