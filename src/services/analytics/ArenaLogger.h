#pragma once

#include "foundation/shared/Types.h"

// Counts the turns and the fallen of one battle, and sums them up in the log at its end.
namespace Analytics::ArenaLogger {

void OnArenaStart();
void OnTurnChanged(Common::Types::TeamType team);
// Not for summoners.
void OnMonsterDead(Common::Types::TeamType team, Common::Types::SizeType size);
void OnArenaEnd();
void Log(Common::Types::TeamType myTeam);

}
