/*
 * Boils down lists that come with a change of turn: changes of mana to one sum, pairs to a map.
 */
#include "protocol/battle/TurnChange.h"

#include "foundation/shared/Types.h"
#include "foundation/shared/WholeNumber.h"
#include "protocol/battle/BeginNextTurn.pb.h"

namespace Common::Protocol::Battle {

int AliveMonsterBonus(const BeginNextTurn& turn) {
    // Adds in 64 bits, and WholeNumber makes an int of the sum only at the end.
    int64_t bonus = 0;
    const bool isBlack = turn.current_turn_team() == TeamType::Black;
    // The list also holds changes for other reasons, which are skipped.
    for (const ChangeMp& change : isBlack ? turn.black_team_mp_delta() : turn.white_team_mp_delta())
        if (change.reason() == int(Types::ChangeMpReason::AliveMonsterBonus))
            bonus += change.delta();
    return WholeNumber(bonus);
}

std::map<int, int> TurnsBySerial(const google::protobuf::RepeatedPtrField<SerialTurnPair>& pairs) {
    std::map<int, int> turns;
    // If a serial is listed twice, the later pair wins.
    for (const SerialTurnPair& pair : pairs)
        turns[pair.serial()] = pair.turn();
    return turns;
}

}
