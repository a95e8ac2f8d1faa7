/*
 * Turns a target at once or over time, as a coroutine that interpolates between two world
 * rotations. The public turns put the tilt from GetPreQuaternion in front of the wanted rotation
 * and stop the running turn first, so that two never write to the same target. The tilt of a timed
 * turn is worked out once, at its start.
 */
#include "battle/core/looks/RotationController.h"

#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "presentation/Viewer.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

namespace {

Routine Turn(Ref<SceneObject> target, glm::quat start, glm::quat end, Curve curve, float time) {
    // A time of 0 or less skips the loop, and the target jumps straight to the end.
    for (float elapsed = 0; target && time > 0 && elapsed <= time;) {
        elapsed += Time::FrameSeconds();
        target->Transform.SetWorldRotation(glm::slerp(start, end, Clamp01(curve(elapsed / time))));
        co_yield NextFrame{};
    }
    // Lands on the curve's value at 1, whatever share the last frame had reached.
    if (target)
        target->Transform.SetWorldRotation(glm::slerp(start, end, Clamp01(curve(1))));
}

}

void RotationController::InitPrecontroller(float top, float bottom, float rotateMinValue,
                                           float rotateMaxValue) {
    _top = top;
    _bottom = bottom;
    _rotateMinValue = rotateMinValue;
    _rotateMaxValue = rotateMaxValue;
}

glm::quat RotationController::GetPreQuaternion() const {
    if (!_actor)
        return {1, 0, 0, 0};
    const float z = _actor->Owner().Transform.WorldPosition().z;
    // With walls at 10 and -10 and the owner at a z of 5, the share is 15 / 20 = 0.75, so limits
    // of 0 and 20 degrees give a tilt of 15. The share isn't clamped: beyond a wall the tilt goes
    // past its limit. Equal walls, as before InitPrecontroller, count as the bottom.
    const float share = _top != _bottom ? (z - _bottom) / (_top - _bottom) : 0;
    const float tilt = std::lerp(_rotateMinValue, _rotateMaxValue, share);
    return About({1, 0, 0}, Presentation::Viewer::IsWhite() ? -tilt : tilt);
}

void RotationController::Rotate(const glm::quat& rotation, Ref<SceneObject> target) {
    if (!target)
        return;
    Stop();
    target->Transform.SetWorldRotation(GetPreQuaternion() * rotation);
}

void RotationController::RotateInSeconds(const glm::quat& endRotation, float rotateTime,
                                         Ref<SceneObject> target) {
    static const Curve evenly = Curve::Straight(0, 0, 1, 1);
    RotateByCurve(target, endRotation, evenly, rotateTime);
}

void RotationController::RotateByCurve(Ref<SceneObject> target, const glm::quat& endRotation,
                                       const Curve& rotationCurve, float rotateTime) {
    if (!target)
        return;
    Stop();
    // A curve with fewer than two keys starts nothing, though the previous turn has been stopped
    // by now.
    if (rotationCurve.KeyCount() >= 2)
        _rotatingCoroutine = CoroutineManager::StartCoroutine(Turn(target, target->Transform.WorldRotation(),
                                                                   GetPreQuaternion() * endRotation,
                                                                   rotationCurve, rotateTime));
}

void RotationController::Stop() {
    CoroutineManager::StopCoroutine(std::exchange(_rotatingCoroutine, nullptr));
}

}
