/*
 * Imitates a player's drag by sending the AI handler the same kinds of input: press, drag, release
 * and the shot itself. Callers press first, then pull, then shoot, and pick the shooter before the
 * shot goes. The finger's point starts at zero and is moved by each pull, so one object serves one
 * drag.
 */
#include "battle/ai/shots/SimulatedDrag.h"

#include "battle/ai/AIController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/touch/InputHandler.h"
#include "engine/math/Vectors.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Battle {

using namespace Engine;
using Common::Types::SyncArrowState;

namespace {

constexpr float StepLength = 10;
constexpr float ShortestInterval = 1.f / 60; // with none at all, a drag would never end
constexpr float LongestDrag = 600;

}

Seconds SimulatedDrag::Interval() {
    return {std::max(ShortestInterval, InputHandler::ChangeNotifyInterval())};
}

// At an interval of 0.1 seconds, a drag of 2 seconds gives 21 steps: the 20 that fit and one more.
// Times above 600 seconds count as 600.
int SimulatedDrag::StepCount(float time) {
    // Written as a negation so that NaN also ends up here.
    if (!(time > 0))
        return 1;
    // With some room, so that rounding takes no step from a time that is a multiple of the interval.
    return static_cast<int>(std::min(time, LongestDrag) / Interval().Value + 0.0001f) + 1;
}

glm::vec3 SimulatedDrag::DirectionOrFallback(glm::vec3 found) {
    // A zero vector has no direction to normalise. The substitute comes out at about (-0.24, 0,
    // -0.97).
    const glm::vec3 direction = Normalise(IsNear(found, glm::vec3(0)) ? glm::vec3(-0.2f, 0, -0.8f) : found);
    Debug::Log("AI Shot direction : " + UtilityTool::ToText(direction));
    return direction;
}

void SimulatedDrag::Pick() const {
    const Ref<Actor> current = _actorContainer->CurrentTurnActor();
    if (!current || current->Serial() != _shooterSerial)
        _aiHandler->OnChangeShotActor(_shooterSerial);
}

void SimulatedDrag::Press() const {
    _aiHandler->OnShotInputChanged(_shooterSerial, SyncArrowState::Press, _point);
}

void SimulatedDrag::Pull(glm::vec3 direction) {
    // Expects a direction of unit length: three pulls along (0, 0, 1) leave the point at (0, 0,
    // -30).
    _point -= direction * StepLength;
    _aiHandler->OnShotInputChanged(_shooterSerial, SyncArrowState::Drag, _point);
}

Routine SimulatedDrag::PullFor(float time, glm::vec3 direction) {
    for (int left = StepCount(time); left > 0; --left) {
        Pull(direction);
        co_yield time > 0 ? Interval() : Seconds{0};
    }
}

void SimulatedDrag::Shoot(glm::vec3 direction) const {
    // The release carries the last pulled point; the shot itself goes by the direction passed in.
    _aiHandler->OnShotInputChanged(_shooterSerial, SyncArrowState::Release, _point);
    InputReleaseData unheeded;
    _aiHandler->OnShotReleased({.Direction = direction, .SpeedRate = 1}, unheeded);
}

}
