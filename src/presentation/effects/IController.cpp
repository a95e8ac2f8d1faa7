/*
 * Steps a controller once a frame by the engine's frame time.
 */
#include "presentation/effects/IController.h"

#include "engine/scene/Time.h"

namespace Presentation::Effect {

void IController::FrameStep() {
    UpdateByTime(Engine::Time::FrameSeconds());
}

}
