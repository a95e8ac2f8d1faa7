/*
 * Turns the records of a shot into the structs of the simulation and answers small questions about
 * the shot. ByOwner chooses among the ToFrameRecord overloads by the type of its list, so a
 * further kind of record needs an overload of its own.
 */
#include "protocol/battle/ShotScript.h"

#include "protocol/battle/TeamType.pb.h"
#include "protocol/battle/Vector2.pb.h"

#include <algorithm>

namespace Common::Protocol::Battle {
namespace {

Logic::Vector2 ToLogic(const Vector2& sent) {
    return {sent.x(), sent.y()};
}

}

Simulation::PositionInfo ToFrameRecord(const ShotResult::PositionInfo& sent) {
    return {.Frame = sent.frame_count(),
            .Position = ToLogic(sent.position()),
            .Direction = ToLogic(sent.direction()),
            .Speed = sent.speed()};
}

Simulation::MoveFreezeInfo ToFrameRecord(const ShotResult::MoveFreezeInfo& sent) {
    return {.StartFrame = sent.start_frame(), .EndFrame = sent.end_frame(), .Speed = sent.speed()};
}

Simulation::MoveExtendInfo ToFrameRecord(const ShotResult::MoveExtendInfo& sent) {
    return {.Type = Types::MoveActiveType(sent.active_type()),
            .Frame = sent.frame_count(),
            .DampingSpeed = sent.damping()};
}

Simulation::SituationInfo ToFrameRecord(const ShotResult::SituationInfo& sent) {
    return {.Type = Types::SituationType(sent.type()), .Frame = sent.frame()};
}

float SlowDownFactor(std::span<const Simulation::MoveFreezeInfo> windows, int frame) {
    // Full speed is the start, so a frame outside all windows gives 1, and a window with a higher
    // speed changes nothing.
    float factor = 1;
    // Both ends belong to a window. With 10 to 20 at 0.5 and 15 to 30 at 0.2, frame 12 gives 0.5,
    // frame 20 gives 0.2 and frame 31 gives 1.
    for (const Simulation::MoveFreezeInfo& window : windows)
        if (window.StartFrame <= frame && frame <= window.EndFrame)
            factor = std::min(factor, window.Speed);
    return factor;
}

int FaintTurn(const ShotResult& result, TeamType team) {
    return team == TeamType::Black ? result.team_black_faint_turn() : result.team_white_faint_turn();
}

}
