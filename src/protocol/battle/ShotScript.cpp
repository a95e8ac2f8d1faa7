#include "protocol/battle/ShotScript.h"

#include "protocol/battle/TeamType.pb.h"

#include <algorithm>

namespace Common::Protocol::Battle {

float SlowDownFactor(std::span<const ShotResult::MoveFreezeInfo> windows, int frame) {
    float factor = 1;
    for (const ShotResult::MoveFreezeInfo& window : windows)
        if (window.start_frame() <= frame && frame <= window.end_frame())
            factor = std::min(factor, window.speed());
    return factor;
}

int FaintTurn(const ShotResult& result, TeamType team) {
    return team == TeamType::Black ? result.team_black_faint_turn() : result.team_white_faint_turn();
}

}
