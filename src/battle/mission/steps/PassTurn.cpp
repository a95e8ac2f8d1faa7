/*
 * Fills a FinishTurn message with the player's own Pid and the arena's turn count, and hands it to
 * the condition's OnSend.
 */
#include "battle/mission/steps/PassTurn.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/FinishTurn.pb.h"

namespace Battle {

void PassTurn(const AbstractCondition& sender, const ArenaEntity& arena) {
    Wire::FinishTurn finish;
    finish.set_pid(Lobby::MyInfo::Instance()->Pid);
    finish.set_turn_count(arena.TurnCount());
    sender.OnSend(finish);
}

}
