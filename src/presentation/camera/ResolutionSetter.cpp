/*
 * Brings in the graphics settings before the camera is enabled, so a camera authored as disabled
 * never draws without them.
 */
#include "presentation/camera/ResolutionSetter.h"

#include "engine/reflect/Describe.h"
#include "engine/world/Camera.h"
#include "online/player/UserConfig.h"

DESCRIBE_COMPONENT(Presentation::ResolutionSetter, (), (_camera), ())

namespace Presentation {

void ResolutionSetter::Created() {
    Lobby::UserConfig::ApplyGraphic();
    _camera->SetEnabled(true);
}

}
