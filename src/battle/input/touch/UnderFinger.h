#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <functional>

namespace Battle {
class Actor;
class ActorContainer;
}

// What lies under a point of the screen.
namespace Battle::UnderFinger {

// Something that keeps touches from the arena: a button, a panel or a popup.
bool IsScreen(glm::vec2 screenPoint);
glm::vec3 Ground(glm::vec2 screenPoint);
// The nearest of those that the predicate accepts. Small ones are larger for a finger than they look.
Engine::Ref<Actor> Monster(const ActorContainer& actors, glm::vec2 screenPoint,
                           const std::function<bool(const Actor&)>& predicate);

}
