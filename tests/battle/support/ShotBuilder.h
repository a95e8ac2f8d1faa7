#pragma once

#include "foundation/shared/Types.h"
#include "protocol/battle/ShotResult.pb.h"

#include <glm/vec2.hpp>

// Writes the script of a shot. Give the records of each list in the order of their frames.
//
//     ShotBuilder(11).Way(0, {0, -9}, {0, 1}, 60).Hit(15, 21, 100).Stop(15, {0, 5})
class ShotBuilder {
public:
    explicit ShotBuilder(int shooterSerial);

    // The waypoints, slow-downs and move kinds after this are that monster's; at first they are the
    // shooter's.
    ShotBuilder& Mover(int serial);
    ShotBuilder& Way(int frame, glm::vec2 place, glm::vec2 direction, float speed);
    ShotBuilder& Stop(int frame, glm::vec2 place) { return Way(frame, place, {0, 1}, 0); }
    ShotBuilder& Freeze(int startFrame, int endFrame, float factor);
    ShotBuilder& MoveAs(int frame, Common::Types::MoveActiveType type, float damping = 0);

    ShotBuilder& Hit(int frame, int targetSerial, int damage);

    // Each starts an action; the damages and extends after it are that action's.
    ShotBuilder& Combo(int frame, int ownerSerial);
    ShotBuilder& Sling(int frame, int targetSerial);
    ShotBuilder& Auto(int frame, int ownerSerial);
    ShotBuilder& Damage(int frame, int index, int targetSerial, int damage);
    ShotBuilder& Extend(int frame, int index, int targetSerial, glm::vec2 place = {});

    ShotBuilder& Sync(int serial, int hp, glm::vec2 place, glm::vec2 direction = {0, 1}, int shield = 0);

    operator const Common::Protocol::Battle::ShotResult&() const { return Result; }

    Common::Protocol::Battle::ShotResult Result;

private:
    enum class Family { Combo, Sling, Auto };

    void AddAutoActor(Common::Types::ActionResultParamType type, int frame, int index, int serial);

    int _mover;
    Family _family = Family::Combo;
    int _actionOwner = 0;
};
