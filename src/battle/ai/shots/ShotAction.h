#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <functional>

namespace Battle {
class AIController;
class AbstractAI;
class ActorContainer;
}

namespace Battle::ShotCommand {

struct ShotActionContext {
    Engine::Ref<AbstractAI> AI;
    Engine::Ref<Battle::ActorContainer> ActorContainer;
    Engine::Ref<AIController> AiHandler;
};

// A way of playing one turn, which a mission's script gives to a TutorialAI.
using ShotAction = std::function<Engine::Routine(ShotActionContext)>;

}
