#pragma once

#include "foundation/shared/Types.h"
#include "protocol/battle/Forward.h"

#include <map>
#include <memory>
#include <vector>

namespace Battle {

namespace Wire = Common::Protocol::Battle;

// What the server says of the turn that begins.
struct TurnOpening {
    static TurnOpening From(const std::shared_ptr<const Wire::BeginNextTurn>& turn);

    Common::Types::TeamType Team{};
    std::vector<int> NotReviveSerials;
    int ShooterSerial = 0; // 0: none
    int NextTurnChangeMpAmount = 0;
    std::map<int, int> BlackShotRemainTurns, WhiteShotRemainTurns;
    std::shared_ptr<const Wire::ShotResult> SkipTurnResult; // none: the turn is played
    int AliveGainMp = 0;

    bool IsSkipped() const { return SkipTurnResult != nullptr; }
};

}
