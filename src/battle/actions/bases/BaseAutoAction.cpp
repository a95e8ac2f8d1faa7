/*
 * Activates an auto action: Begin resets the shared state, then the effect is attached and an
 * event carries the owner's serial and the action's message.
 */
#include "battle/actions/bases/BaseAutoAction.h"

#include "battle/core/actors/ActorEffects.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Actions {

void BaseAutoAction::Activate() {
    Begin();
    Battle::ActorEffects::Attach(*_owner, ActivateEffect());
    Events::Send(Events::EventAttributeType::OnAutoActionActivate,
                 Events::OnAutoActionActivateParam(_owner->Serial(), ClientInfo().ActionMessage.GetValue()));
}

}
