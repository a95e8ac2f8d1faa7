/*
 * Carries an actor through a queue of timed steps, driven by the frame number it is given.
 * FixedUpdate opens the step at the front with Begin, moves the actor with MoveProcess while the
 * step's frames last, then closes it with End and drops it. Begin stores the starting point and
 * whether there was a target, and the later calls for that step rely on both.
 */
#include "battle/core/controllers/DirectingMoveController.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"

namespace Battle {

using namespace Engine;

void DirectingMoveController::MoveSequence(const std::vector<DirectingMoveState>& states, Action<> onBegin,
                                           Action<> onEnd) {
    _states.insert(_states.end(), states.begin(), states.end());
    OnMoveProcessBegin = std::move(onBegin);
    OnMoveProcessEnd = std::move(onEnd);
}

// In a recovery the clock runs many frames in one step, so nothing here may wait for the next one.
void DirectingMoveController::FixedUpdate(int frame) {
    // With steps of frames 0 to 10 and 10 to 20 and a clock that jumps to 15, one call finishes
    // the first at its goal, begins the second and places the actor half way along it.
    while (!_states.empty() && frame >= _states.front().StartFrame) {
        if (!std::exchange(_isMoving, true))
            Begin(_states.front());
        if (frame <= _states.front().EndFrame)
            return MoveProcess(_states.front(), frame);
        End(_states.front());
        _states.pop_front();
        _isMoving = false;
    }
}

void DirectingMoveController::ForceStop() {
    _states.clear();
    _isMoving = false;
}

void DirectingMoveController::Begin(const DirectingMoveState& state) {
    // Kept for End: the target may vanish on the way, and the end callback must still answer the
    // begin callback.
    _hasTarget = static_cast<bool>(state.Target);
    if (_hasTarget)
        OnMoveProcessBegin();
    _start = _owner->Position();
    const glm::vec3 goal = state.Target ? state.Target->Transform.WorldPosition() : state.Position;
    if (state.IsRotateTarget && !IsNear(goal, _start)) // one that is there already keeps its facing
        _owner->Rotate(LookRotation(goal - _start));
}

void DirectingMoveController::MoveProcess(DirectingMoveState& state, int frame) {
    FollowTarget(state);
    const float frames = static_cast<float>(state.EndFrame) - static_cast<float>(state.StartFrame);
    // A step that starts and ends on one frame would divide by zero here; End puts the actor in
    // place.
    if (frames > 0)
        _owner->SetPosition(
            Lerp(_start, state.Position,
                 (static_cast<float>(frame) - static_cast<float>(state.StartFrame)) / frames));
}

void DirectingMoveController::End(DirectingMoveState& state) {
    FollowTarget(state);
    _owner->SetPosition(state.Position);
    if (_hasTarget)
        OnMoveProcessEnd();
}

// When the target vanishes on the way, the step ends where it was last seen.
void DirectingMoveController::FollowTarget(DirectingMoveState& state) const {
    if (!state.Target)
        return;
    state.Position = state.Target->Transform.WorldPosition();
    if (state.Offset != nullptr)
        state.Position += Actor::GetOffset(*state.Offset, Normalise(state.Position - _owner->Position()));
}

}
