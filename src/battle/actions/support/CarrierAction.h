#pragma once

#include "battle/actions/bases/BaseAutoAction.h"
#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/bases/CurvedMissiles.h"

namespace Actions {

// An action that sends a curved missile for each damage record when its frame comes, with something good on
// board. A sling action has a number of them, and lasts until its owner rests and all have arrived. The
// others have one, which each record launches anew, and end with its arrival.
template <class Base>
class CarrierAction : public Base {
public:
    void UpdateAction(int frameCount) override;

protected:
    using Missile = CurvedMissiles::Missile;

    template <class Record>
    CarrierAction(const Record& info, CurvedMissiles::Info projectile, size_t missileCount = 1)
        : Base(info), _projectiles(missileCount, projectile) {}

    // Unless overridden, these heal the record's target by its value.
    virtual void Launch(Missile& missile, const ActionDamageInfo& record);
    virtual void OnMissileArrived(Ref<ActorBase> target, float value); // the target may be none
    void StopMovers() final { _missiles.ForceEnd(); }

private:
    static constexpr bool IsSling = std::same_as<Base, BaseSlingAction>;

    void MakeParts() final;
    void Begin() final;
    void LaunchNext(const ActionDamageInfo& record);
    bool IsOver() const;

    std::vector<CurvedMissiles::Info> _projectiles;
    CurvedMissiles _missiles;
    size_t _missileIndex = 0;
    bool _hasArrived = false;
};

extern template class CarrierAction<BaseComboAction>;
extern template class CarrierAction<BaseSlingAction>;
extern template class CarrierAction<BaseAutoAction>;

}
