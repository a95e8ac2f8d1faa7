#pragma once

#include "battle/actions/bases/BaseAction.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"

namespace Actions {

// The move that a monster makes by itself during a shot, neither touched nor flung.
class BaseAutoAction : public BaseAction<Battle::IAutoAction> {
public:
    void Activate() override; // a kind calls it first

protected:
    explicit BaseAutoAction(const Data::AutoAction::AutoActionInfo& info)
        : BaseAction(info, Common::Types::AttackType::AutoAction) {}

    bool IsStrongAction() const final { return _owner->IsStrongAutoAction(); }
    bool LooksStrong() const final { return _owner->IsStrongComboAction(); }
    void PlayActionAnimation() final { _owner->PlayAutoActionAnimation(); }
    void StopActionAnimation(bool hasExitTime) override { _owner->StopAutoActionAnimation(hasExitTime); }
};

}
