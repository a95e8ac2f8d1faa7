#include "battle/hud/screen/InGameController.h"

namespace Hud {

void InGameController::Destroy() {}
IArenaCommands* InGameController::ArenaController() const {
    return dynamic_cast<IArenaCommands*>(_arenaController.Get());
}
void InGameController::Bind(Engine::Object* arenaController, Engine::Ref<Battle::ArenaEntity> arenaEntity) {
    _arenaController = arenaController;
    _arenaEntity = arenaEntity;
}
void InGameController::Created() {
    WithEvents::Created();
}
void InGameController::Destroyed() {
    WithEvents::Destroyed();
}
const Events::EventHandlers& InGameController::GetEventHandlers() const {
    static const Events::EventHandlers handlers;
    return handlers;
}

}
