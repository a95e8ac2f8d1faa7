#pragma once

#include "protocol/battle/Forward.h"

#include <map>

namespace google::protobuf {
template <typename Element>
class RepeatedPtrField;
}

namespace Common::Protocol::Battle {

// The mana that the living monsters of the side on turn send to their summoner.
int AliveMonsterBonus(const BeginNextTurn& turn);

// Turns left by the serial of the actor, as ShotRemainTurn and ReviveRemainTurn list them.
std::map<int, int> TurnsBySerial(const google::protobuf::RepeatedPtrField<SerialTurnPair>& pairs);

}
