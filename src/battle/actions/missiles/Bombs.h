#pragma once

#include "battle/actions/bases/AreaAction.h"
#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"

#include <array>

// The monster explodes: one splash around it for each of its record.
namespace Actions {

namespace ComboAction {

class Bomb final : public AreaAction<BaseComboAction> {
public:
    using Record = Data::ComboAction::Bomb;
    explicit Bomb(const Record& info) : AreaAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;

private:
    void MakeParts() override { AddAreas(_info.SplashInfos); }
    void DoAction() override;

    const Record& _info;
    Ref<ActorBase> _target; // whom it turns to
};

}

namespace SlingAction {

// Explodes once for each extend record.
class Bomb final : public BaseSlingAction {
public:
    using Record = Data::SlingAction::Bomb;
    explicit Bomb(const Record& info) : BaseSlingAction(info), _info(info) {}

    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void StopMovers() override;

    const Record& _info;
    std::array<HitAreas, 5> _followers; // the explosions take turns
};

}

}
