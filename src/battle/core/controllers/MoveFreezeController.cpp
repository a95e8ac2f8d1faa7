/*
 * Looks a frame up in the current shot's freeze windows to get the monster's speed factor.
 */
#include "battle/core/controllers/MoveFreezeController.h"

#include "protocol/battle/ShotScript.h"

namespace Battle {

float MoveFreezeController::FreezeSpeed(int frame) const {
    return Common::Protocol::Battle::SlowDownFactor(_freezeInfos, frame);
}

}
