/*
 * Gives every caller the same model for the run, with OfThisRun holding the object.
 */
#include "battle/hud/screen/InGameModel.h"

#include "engine/OfThisRun.h"

namespace Hud {

using namespace Engine;

InGameModel& InGameModel::Instance() {
    return OfThisRun<InGameModel>();
}

}
