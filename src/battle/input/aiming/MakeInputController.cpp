/*
 * Picks between two controllers: TypeA outside a replay gives the joystick, and everything else
 * falls through to the touchscreen one, which alone is handed the sharer of arrows.
 */
#include "battle/input/aiming/MakeInputController.h"

#include "battle/input/aiming/InputControllerJoystick.h"
#include "battle/input/aiming/InputControllerTouchscreen.h"
#include "online/player/UserConfig.h"
#include "services/Replaying.h"

namespace Battle {

std::unique_ptr<IInputController> MakeInputController(Actor& actor, ActorContainer& actorContainer,
                                                      Engine::Ref<ArrowSharer> sharer) {
    if (Lobby::UserConfig::InputType() == Lobby::InputType::TypeA && !App::IsReplaying())
        return std::make_unique<InputControllerJoystick>(actor, actorContainer);
    return std::make_unique<InputControllerTouchscreen>(actor, actorContainer, sharer);
}

}
