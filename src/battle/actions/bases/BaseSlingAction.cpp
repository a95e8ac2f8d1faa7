/*
 * Activates a sling action and stops its animation together with the activate effect, which it
 * holds for that purpose.
 */
#include "battle/actions/bases/BaseSlingAction.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Actions {

void BaseSlingAction::Activate(Ref<ActorBase> target) {
    _target = target;
    Begin();
    _activateEffectSerial.Attach(*_owner, ActivateEffect());
    Events::Send(Events::EventAttributeType::OnSlingActionActivate,
                 Events::OnSlingActionActivateParam(_owner->Serial(), ClientInfo().ActionMessage.GetValue()));
}

void BaseSlingAction::StopActionAnimation(bool hasExitTime) {
    // End may come when no effect is held; the owner's animation is then left alone.
    if (!_activateEffectSerial.IsHeld())
        return;
    _activateEffectSerial.Stop();
    _owner->StopSlingActionAnimation(hasExitTime);
}

}
