#include "battle/actions/bases/BaseComboAction.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Actions {

void BaseComboAction::Activate(Ref<Actor> activator) {
    _activator = activator;
    Begin();
    Events::Send(Events::EventAttributeType::OnComboActionActivate,
                 Events::OnComboActionActivateParam(_owner->Serial(), ClientInfo().ActionMessage.GetValue(),
                                                    static_cast<int>(DamageInfos().size())));
}

void BaseComboAction::End() {
    BaseAction::End();
    _owner->StopComboActionAnimation(true);
}

void ForceLockOnComboAction::TurnToForcedTargetOrActivator() {
    if (_forceLockOnTarget)
        _owner->RotateToTarget(ObjectOf(_forceLockOnTarget), RotateTime());
    else
        TurnTo(_activator);
}

}
