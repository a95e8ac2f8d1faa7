#pragma once

#include "engine/base/Ref.h"

#include <memory>

namespace Battle {

class Actor;
class ActorContainer;
class ArrowSharer;
class IInputController;

// The aiming controller of a monster, of the kind that the player's settings name; a replay always pulls
// back. Its Init has not run yet.
std::unique_ptr<IInputController> MakeInputController(Actor& actor, ActorContainer& actorContainer,
                                                      Engine::Ref<ArrowSharer> sharer);

}
