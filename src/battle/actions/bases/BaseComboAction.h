#pragma once

#include "battle/actions/bases/BaseAction.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"

namespace Actions {

// The move of a resting monster that a flung team-mate touches.
class BaseComboAction : public BaseAction<Battle::IComboAction> {
public:
    void Activate(Ref<Actor> activator) override; // a kind calls it first

protected:
    explicit BaseComboAction(const Data::ComboAction::ComboActionInfo& info)
        : BaseAction(info, Common::Types::AttackType::ComboAction) {}

    bool IsStrongAction() const final { return _owner->IsStrongComboAction(); }
    void PlayActionAnimation() final { _owner->PlayComboActionAnimation(); }
    void StopActionAnimation(bool hasExitTime) override { _owner->StopComboActionAnimation(hasExitTime); }

    Ref<Actor> _activator;
};

// A combo action that a skill can tell whom to aim at.
class ForceLockOnComboAction : public BaseComboAction {
public:
    bool CanLockOn() const final { return true; }
    void SetForceLockOnTarget(Ref<ActorBase> target) override { _forceLockOnTarget = target; }

protected:
    using BaseComboAction::BaseComboAction;

    void TurnToForcedTargetOrActivator();

    Ref<ActorBase> _forceLockOnTarget;
};

}
