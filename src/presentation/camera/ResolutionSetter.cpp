#include "presentation/camera/ResolutionSetter.h"

#include "engine/reflect/Describe.h"
#include "engine/world/Camera.h"
#include "online/player/UserConfig.h"
#include "services/IGameManager.h"

DESCRIBE_COMPONENT(Presentation::ResolutionSetter, (), (_camera), ())

namespace Presentation {

void ResolutionSetter::Created() {
    if (const auto game = App::IGameManager::Instance())
        if (const auto config = game->Get<Lobby::UserConfig>())
            config->ApplyGraphic();
    _camera->SetEnabled(true);
}

}
