#include "battle/actions/support/CarrierAction.h"

#include "battle/core/actors/ActorEffects.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/WholeNumber.h"

namespace Actions {

template <class Base>
void CarrierAction<Base>::MakeParts() {
    _missiles.Add(_projectiles, [this](Ref<SceneObject> target, float value) {
        _hasArrived = true;
        OnMissileArrived(target ? target->Get<ActorBase>() : nullptr, value);
    });
}

template <class Base>
void CarrierAction<Base>::Begin() {
    _missileIndex = 0;
    _hasArrived = false;
    Base::Begin();
}

template <class Base>
void CarrierAction<Base>::UpdateAction(int frameCount) {
    if (!this->IsDoing())
        return;
    this->_hits.Take(Due::ByFrame, frameCount, [this](const ActionDamageInfo& record) {
        if (record.Target)
            LaunchNext(record);
    });
    _missiles.Update();
    if (IsOver())
        this->End();
}

template <class Base>
void CarrierAction<Base>::LaunchNext(const ActionDamageInfo& record) {
    if (_missileIndex == _missiles.Count())
        return Debug::LogErrorFormat("{} has no missile left for frame {}", this->_owner->ToString(),
                                     record.Frame);
    Launch(_missiles[IsSling ? _missileIndex++ : 0], record);
}

template <class Base>
bool CarrierAction<Base>::IsOver() const {
    if (_missiles.IsActive())
        return false;
    return IsSling ? !this->_owner->IsMoving() : _hasArrived || this->_hits.IsAtEnd();
}

template <class Base>
void CarrierAction<Base>::Launch(Missile& missile, const ActionDamageInfo& record) {
    missile.Go(ObjectOf(this->_owner), ObjectOf(record.Target), static_cast<float>(record.Damage), false, 0,
               this->_owner->Team());
}

template <class Base>
void CarrierAction<Base>::OnMissileArrived(Ref<ActorBase> target, float value) {
    if (!target)
        return;
    Battle::ActorEffects::Attach(*target, this->ClientInfo().HitEffectPath);
    if (const Ref<Actor> patient = target->AsActor())
        patient->RecoverHp(Common::WholeNumber(value));
}

template class CarrierAction<BaseComboAction>;
template class CarrierAction<BaseSlingAction>;
template class CarrierAction<BaseAutoAction>;

}
