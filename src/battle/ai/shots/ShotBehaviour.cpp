/*
 * Plays a shot that is already chosen, by turning its direction into a simulated drag on the
 * shooter.
 */
#include "battle/ai/shots/ShotBehaviour.h"

#include "battle/ai/shots/SimulatedDrag.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/queries/UtilityTool.h"
#include "foundation/core/Debug.h"

namespace Battle {

using namespace Engine;

Routine ShotBehaviour::Do(std::vector<ScoredShot> candidates, float time) const {
    if (candidates.empty())
        co_return;
    // The list is taken by value and lives in the routine's own frame, so this reference holds
    // while the drag is waited for.
    const ScoredShot& best = candidates.front();
    Debug::LogFormat("Best Direction Point : {}", best.Points);
    co_yield DoDrag(best.Shooter, best.Direction, time);
}

Routine ShotBehaviour::DoDrag(Ref<Actor> shotOwner, glm::vec3 direction, float time) const {
    Debug::LogFormat("AI ShotOwner : {}, Direction : {}", shotOwner->ToString(),
                     UtilityTool::ToText(direction));
    // The serial is read once, before the waits; the steps after them no longer touch the actor
    // itself.
    SimulatedDrag drag(_aiHandler, _actorContainer, shotOwner->Serial());
    drag.Pick();
    drag.Press();
    co_yield SimulatedDrag::Interval();
    co_yield drag.PullFor(time, direction);
    drag.Shoot(direction);
}

}
