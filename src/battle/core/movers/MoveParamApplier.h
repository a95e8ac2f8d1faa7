#pragma once

#include "staticdata/tables/RecordPart.h"

namespace Common::StaticData::Action {
struct MoveParamInfo;
}

namespace Battle::Movers {

using MoveParams = std::vector<Common::StaticData::RecordPart<Common::StaticData::Action::MoveParamInfo>>;

// The speed of something that follows a list of speed steps. The steps add up: (0 s, 20), (0.5 s, -20) runs
// at 20 for half a second and then stands.
class SpeedSchedule {
public:
    // Takes the next step if it is due, and never more than one.
    void Advance(const MoveParams& steps, float elapsed);
    float Speed() const { return _speed; }
    bool HasStopped(const MoveParams& steps) const {
        return _speed <= 0 && _next >= steps.size();
    } // for good

private:
    float _speed = 0;
    size_t _next = 0;
};

// Turns the time that has passed into the distance travelled along a list of speed steps.
class MoveParamApplier {
public:
    explicit MoveParamApplier(MoveParams moveParams) : _moveParams(std::move(moveParams)) {}

    void Activate(); // back to the start
    void Update(float seconds);
    float GetMovedDistance() const { return _movedDistance; }

private:
    MoveParams _moveParams;
    SpeedSchedule _schedule;
    float _elapsedTime = 0;
    float _movedDistance = 0;
};

}
