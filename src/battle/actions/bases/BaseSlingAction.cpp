#include "battle/actions/bases/BaseSlingAction.h"

#include "battle/core/actors/ActorEffects.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Actions {

void BaseSlingAction::Activate(Ref<ActorBase> target) {
    _target = target;
    _activateEffectSerial = Begin();
    Events::Send(Events::EventAttributeType::OnSlingActionActivate,
                 Events::OnSlingActionActivateParam(_owner->Serial(), ClientInfo().ActionMessage.GetValue()));
}

void BaseSlingAction::End() {
    BaseAction::End();
    if (_activateEffectSerial == 0)
        return;
    Battle::ActorEffects::Detach(_activateEffectSerial);
    _owner->StopSlingActionAnimation(true);
}

}
