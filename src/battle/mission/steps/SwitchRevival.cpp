/*
 * Switches the return of one side's fallen monsters in two places, one after the other: the event
 * tells the listeners, and the call tells the arena's own life cycle controller.
 */
#include "battle/mission/steps/SwitchRevival.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"

namespace Battle {

void SwitchRevival(const ArenaEntity& arena, Common::Types::TeamType team, bool enable) {
    Events::OnReviveSystemEnableParam revival;
    revival.Team = team;
    revival.Enable = enable;
    Events::Send(Events::EventAttributeType::OnReviveSystemEnable, &revival);
    arena.LifeCycle().ReviveSystemEnable(team, enable);
}

}
