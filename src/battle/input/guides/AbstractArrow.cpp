/*
 * Turns an arrow at once or over several frames, and maps a value within a range to a rate.
 */
#include "battle/input/guides/AbstractArrow.h"

#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

void AbstractArrow::Rotate(glm::vec3 direction) {
    Owner().Transform.SetLocalRotation(LookRotation(direction));
}

void AbstractArrow::RotateInSeconds(glm::vec3 direction, float timespan) {
    // Two turns at once would overwrite each other's rotation.
    CoroutineManager::StopCoroutine(_rotatingRoutine);
    _rotatingRoutine = CoroutineManager::StartCoroutine(
        this, Turn(Owner().Transform.LocalRotation(), LookRotation(direction), timespan));
}

Routine AbstractArrow::Turn(glm::quat from, glm::quat to, float timespan) {
    for (float elapsed = 0; elapsed < timespan;) {
        elapsed += Time::FrameSeconds();
        Owner().Transform.SetLocalRotation(Nlerp(from, to, elapsed / timespan));
        co_yield NextFrame{};
    }
    // Ends exactly on the target, also when the timespan is 0 and the loop has not run.
    Owner().Transform.SetLocalRotation(to);
}

float AbstractArrow::RateOf(float value, float min, float max) {
    // With a range from 4 to 36, a value of 20 gives 0.5.
    return max > min ? Clamp01((value - min) / (max - min)) : 0;
}

}
