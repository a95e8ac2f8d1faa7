/*
 * Marks the end as both arrived and delivered before it sends the result, so a listener that asks
 * finds both true.
 */
#include "battle/core/world/BattleEnd.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"

namespace Battle {

void BattleEnd::Deliver(Common::Types::TeamType winner) {
    _hasArrived = _isDelivered = true;
    Events::OnArenaResultParam decided;
    decided.WonTeam = winner;
    Events::Send(Events::EventAttributeType::OnArenaResult, &decided);
}

}
