#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/bases/HitAreas.h"
#include "battle/core/movers/LaserHider.h"
#include "battle/core/movers/TargetLineRenderer.h"

namespace Actions {

// One beam at the target that the script names, fired at the do-action frame. The action ends with it.
// Without a target the beam takes its time unseen, and the hits land all the same.
template <class Base>
class AimedLaser : public Base {
public:
    void UpdateAction(int frameCount) override;

protected:
    enum class State { Ready, Wait_For_Hit, Wait_Active, Active };

    template <class Record>
    explicit AimedLaser(const Record& info) : Base(info), _laserInfo(info.LaserInfo) {}

    void MakeParts() override;
    // At each activation, with the record that names the target, if there is one.
    void InitLockOnTargets(const std::optional<ActionExtendInfo>& lockOn);
    virtual void DoAction();
    void StopMovers() override;

    std::shared_ptr<const Data::Action::LaserInfo> _laserInfo;
    Ref<ActorBase> _lockOnTarget;
    int _lockOnFrame = 0;
    State _currentState = State::Ready;

private:
    void HideBeamAtBarrier();
    void OnFinish();

    std::optional<HitAreas::Follower> _follower;
    Battle::Movers::LaserHider _hider;
};

extern template class AimedLaser<ForceLockOnComboAction>;
extern template class AimedLaser<BaseSlingAction>;

namespace ComboAction {

// At the nearest enemy.
class NearLaser final : public AimedLaser<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::NearLaser;

    explicit NearLaser(const Record& info) : AimedLaser(info) {}
    void Activate(Ref<Actor> activator) override;
};

// At whom the team-mate hits. Until then a line follows the team-mate, unless a skill has chosen the target.
class LockOnLaser final : public AimedLaser<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::LockOnLaser;

    explicit LockOnLaser(const Record& info) : AimedLaser(info) {}
    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void DoAction() override;
    void StopMovers() override;

    Battle::Movers::TargetLineRenderer _renderer;
};

}

namespace SlingAction {

// At whom the first extend record names.
class LockOnLaser final : public AimedLaser<BaseSlingAction> {
public:
    using Record = Data::SlingAction::LockOnLaser;

    explicit LockOnLaser(const Record& info) : AimedLaser(info) {}
    void Activate(Ref<ActorBase> target) override;
    void TurnStart(bool isActiveTeam, bool isActiveTurn) override;
};

}

}
