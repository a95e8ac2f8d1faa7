/*
 * Activates a combo action, keeping who set it off, and turns the owner of one that can be aimed.
 * The event also carries the number of damage records, so the script must be filled before
 * activation.
 */
#include "battle/actions/bases/BaseComboAction.h"

#include "battle/core/actors/ActorEffects.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Actions {

void BaseComboAction::Activate(Ref<Actor> activator) {
    _activator = activator;
    Begin();
    Battle::ActorEffects::Attach(*_owner, ActivateEffect());
    Events::Send(Events::EventAttributeType::OnComboActionActivate,
                 Events::OnComboActionActivateParam(_owner->Serial(), ClientInfo().ActionMessage.GetValue(),
                                                    static_cast<int>(DamageInfos().size())));
}

void ForceLockOnComboAction::TurnToForcedTargetOrActivator() {
    // A forced target goes before the activator.
    if (_forceLockOnTarget)
        _owner->RotateToTarget(ObjectOf(_forceLockOnTarget), RotateTime());
    else
        TurnTo(_activator);
}

}
