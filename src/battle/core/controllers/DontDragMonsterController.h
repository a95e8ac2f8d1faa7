#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"

namespace Battle {
class Actor;
}

// Shows a player who touches the monster itself where to drag instead, for some of their turns. The count is
// stored, so it outlasts the battle.
namespace Battle::DontDragMonsterController {

bool Active(); // not in the first two lessons
int RemainAlarmTurn();

void OnMonsterPressed(const Actor& monster);
void OnMonsterNotPressed();
void OnChangeTurn(Common::Types::TeamType team, Engine::Ref<Actor> currentTurnActor);

}
