#include "battle/core/controllers/DirectingMoveController.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "foundation/core/CoroutineManager.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

void DirectingMoveController::MoveSequence(const std::vector<DirectingMoveState>& states, Action<> onBegin,
                                           Action<> onEnd) {
    _states.insert(_states.end(), states.begin(), states.end());
    OnMoveProcessBegin = std::move(onBegin);
    OnMoveProcessEnd = std::move(onEnd);
}

void DirectingMoveController::FixedUpdate(int frame) {
    _currentFrame = frame;
    while (!_states.empty() && _states.front().EndFrame < frame)
        _states.pop_front();
    const bool isMoving = _moveCoroutine && !_moveCoroutine->IsEnded();
    if (!_states.empty() && frame >= _states.front().StartFrame && !isMoving)
        _moveCoroutine = CoroutineManager::StartCoroutine(_owner, MoveProcess(_states.front()));
}

void DirectingMoveController::ForceStop() {
    CoroutineManager::StopCoroutine(std::exchange(_moveCoroutine, nullptr));
    _states.clear();
}

Routine DirectingMoveController::MoveProcess(DirectingMoveState state) {
    const bool hasTarget = static_cast<bool>(state.Target);
    if (hasTarget)
        OnMoveProcessBegin();
    const glm::vec3 start = _owner->Position();
    if (state.IsRotateTarget)
        _owner->Rotate(
            LookRotation((state.Target ? state.Target->Transform.WorldPosition() : state.Position) - start));

    const float frames = static_cast<float>(state.EndFrame) - static_cast<float>(state.StartFrame);
    while (state.EndFrame >= _currentFrame) {
        FollowTarget(state);
        if (frames > 0)
            _owner->SetPosition(
                Lerp(start, state.Position,
                     (static_cast<float>(_currentFrame) - static_cast<float>(state.StartFrame)) / frames));
        co_yield NextFrame{};
    }
    FollowTarget(state);
    _owner->SetPosition(state.Position);
    if (hasTarget)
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
