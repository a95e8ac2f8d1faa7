#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <glm/vec3.hpp>

namespace Battle {

class AIController;
class ActorContainer;

// The AI's finger on one monster: it presses, pulls back in steps as far apart as a player's aim is sent, and
// lets go at full power.
class SimulatedDrag {
public:
    SimulatedDrag(Engine::Ref<AIController> aiHandler, Engine::Ref<ActorContainer> actorContainer,
                  int shooterSerial)
        : _aiHandler(aiHandler), _actorContainer(actorContainer), _shooterSerial(shooterSerial) {}

    static Engine::Seconds Interval();
    // Of a drag of so many seconds; at least one.
    static int StepCount(float time);
    // What a search has found, or a way down the field when that is zero. It is logged.
    static glm::vec3 DirectionOrFallback(glm::vec3 found);

    // Makes the monster the shooter, unless it is.
    void Pick() const;
    void Press() const;
    // One step away from where the shot is to go.
    void Pull(glm::vec3 direction);
    // All steps of a drag, and a wait after each.
    Engine::Routine PullFor(float time, glm::vec3 direction);
    void Shoot(glm::vec3 direction) const;

private:
    Engine::Ref<AIController> _aiHandler;
    Engine::Ref<ActorContainer> _actorContainer;
    int _shooterSerial;
    glm::vec3 _point{0};
};

}
