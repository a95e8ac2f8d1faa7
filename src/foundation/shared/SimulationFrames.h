/*
 * Gives battle code an abstract way to ask for a team, and plain value records that tie movement
 * or a situation to frame numbers.
 */
#pragma once

#include "foundation/shared/Types.h"
#include "foundation/shared/Vector2.h"

namespace Common::Logic {

class ITeamClassifiable {
public:
    virtual ~ITeamClassifiable() = default;
    virtual Types::TeamType GetTeam() const = 0;
};

}

// What happened to a monster in which frame of the battle.
namespace Common::Simulation {

struct PositionInfo {
    int Frame = 0;
    Logic::Vector2 Position;
    Logic::Vector2 Direction;
    float Speed = 0;
};

// Covers a span of frames, unlike its neighbours, which hold one.
struct MoveFreezeInfo {
    int StartFrame = 0;
    int EndFrame = 0;
    float Speed = 0;
};

// Type{} starts as Undefined, number 0.
struct MoveExtendInfo {
    Types::MoveActiveType Type{};
    int Frame = 0;
    float DampingSpeed = 0;
};

struct SituationInfo {
    Types::SituationType Type{};
    int Frame = 0;
};

}
