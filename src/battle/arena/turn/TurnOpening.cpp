#include "battle/arena/turn/TurnOpening.h"

#include "protocol/battle/BeginNextTurn.pb.h"
#include "protocol/battle/TurnChange.h"

namespace Battle {

namespace {

std::vector<int> SerialsIn(const Wire::ReviveRemainTurn& remain) {
    std::vector<int> serials;
    for (const auto* side : {&remain.black_team(), &remain.white_team()})
        for (const Wire::SerialTurnPair& pair : *side)
            serials.push_back(pair.serial());
    return serials;
}

}

TurnOpening TurnOpening::From(const std::shared_ptr<const Wire::BeginNextTurn>& turn) {
    using SharedShot = std::shared_ptr<const Wire::ShotResult>;
    return {.Team = static_cast<Common::Types::TeamType>(turn->current_turn_team()),
            .NotReviveSerials = SerialsIn(turn->revive_remain_turn()),
            .ShooterSerial = turn->current_turn_serial(),
            .NextTurnChangeMpAmount = turn->next_turn_change_mp_amount(),
            .BlackShotRemainTurns = Wire::TurnsBySerial(turn->shot_remain_turn().black_team()),
            .WhiteShotRemainTurns = Wire::TurnsBySerial(turn->shot_remain_turn().white_team()),
            .SkipTurnResult = turn->turn_skipped() ? SharedShot(turn, &turn->skip_turn_result()) : nullptr,
            .AliveGainMp = Wire::AliveMonsterBonus(*turn)};
}

}
