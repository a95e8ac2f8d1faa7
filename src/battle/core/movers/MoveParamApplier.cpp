/*
 * Sums speed steps as they fall due and multiplies the result by time to get a distance.
 */
#include "battle/core/movers/MoveParamApplier.h"

#include "staticdata/records/battle/actions/ActionParts.h"

namespace Battle::Movers {

void SpeedSchedule::Advance(const MoveParams& steps, float elapsed) {
    if (_next < steps.size() && elapsed >= steps[_next]->StartTime)
        _speed += steps[_next++]->MoveSpeed;
}

void MoveParamApplier::Activate() {
    _schedule = {};
    _elapsedTime = 0;
    _movedDistance = 0;
}

void MoveParamApplier::Update(float seconds) {
    // Given the time before this update, so a step due at 0 counts for the whole first update.
    _schedule.Advance(_moveParams, _elapsedTime);
    _elapsedTime += seconds;
    _movedDistance += _schedule.Speed() * seconds;
}

}
