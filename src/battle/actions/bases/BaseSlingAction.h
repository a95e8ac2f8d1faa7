#pragma once

#include "battle/actions/bases/BaseAction.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

namespace Actions {

// The move that the flung monster itself makes on its way.
class BaseSlingAction : public BaseAction<Battle::ISlingAction> {
public:
    void Activate(Ref<ActorBase> target) override; // a kind calls it first
    void Arrived() override {}

protected:
    explicit BaseSlingAction(const Data::SlingAction::SlingActionInfo& info)
        : BaseAction(info, Common::Types::AttackType::SlingAction) {}

    bool IsStrongAction() const final { return _owner->IsStrongSlingAction(); }
    void PlayActionAnimation() final { _owner->PlaySlingActionAnimation(); }
    void StopActionAnimation(bool hasExitTime) final; // with the activate effect

    Ref<ActorBase> _target; // whom the activation names; may be none

private:
    Presentation::StoppableEffect _activateEffectSerial;
};

}
