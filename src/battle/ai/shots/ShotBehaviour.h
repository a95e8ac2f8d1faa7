#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Battle {

class AIController;
class Actor;
class ActorContainer;

// A shot that the AI could play, and what it thinks of it.
struct ScoredShot {
    Engine::Ref<Actor> Shooter;
    int Points = 0;
    glm::vec3 Direction{0};
};

// Plays a shot whose monster and direction are chosen already.
class ShotBehaviour {
public:
    ShotBehaviour(Engine::Ref<AIController> aiHandler, Engine::Ref<ActorContainer> actorContainer)
        : _aiHandler(aiHandler), _actorContainer(actorContainer) {}

    // The first of them, if there is any, after a drag of so many seconds.
    Engine::Routine Do(std::vector<ScoredShot> candidates, float time) const;
    // The direction is sent as it is.
    Engine::Routine DoDrag(Engine::Ref<Actor> shotOwner, glm::vec3 direction, float time) const;

private:
    Engine::Ref<AIController> _aiHandler;
    Engine::Ref<ActorContainer> _actorContainer;
};

}
